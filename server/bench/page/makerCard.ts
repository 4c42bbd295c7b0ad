/*
 * Shows what users have written to the maker, with buttons for the answers, and a form that
 * publishes a new version. `show` redraws all letters from the list it is given. An answer makes
 * its call and leaves the letter as it is drawn until the next list.
 */
import { element } from '#/platform/element';

import { type Letter } from '../../maker/desk';
import { button, card } from './controls';
import { call, notice, tried } from './server';
import { t } from './texts';

/** The other end of what users write to the maker, and read from it. */
export function makerCard() {
  const letters = element('ul', { className: 'letters' });
  const summary = element('input', {
    value: t('新增更多喂食统计'),
    placeholder: t('新版本的内容'),
    ariaLabel: t('新版本的内容'),
    required: true,
  });
  // The code of the new version is given by the server and known only from its reply.
  const publish = tried(async () => {
    const { code } = await call<{ code: string }>('releases', { summary: summary.value });
    notice('新版本 ${t1} 已发布', code);
  });
  // Positions 5 to 15 leave out year and seconds: 'YYYY-03-09T08:15:00' becomes '03-09 08:15'. A
  // letter without `answers` gets no buttons.
  const drawLetter = ({ created, from, about, text, pictures, answers = [] }: Letter) =>
    element('li', {}, [
      element('time', { textContent: `${created.slice(5, 16).replace('T', ' ')} ${from}` }),
      element('strong', { textContent: t(about) }),
      ` ${text}`,
      element(
        'div',
        {},
        pictures.map((key) => element('img', { src: `/cdn/${key}`, alt: '' })),
      ),
      ...answers.map((answer) => button(answer.text, () => call(answer.call, answer.body))),
    ]);
  return {
    card: card('厂商后台', [
      element(
        'form',
        {
          onsubmit(event) {
            // Otherwise the browser would submit the form itself and load the page anew.
            event.preventDefault();
            void publish();
          },
        },
        [summary, element('button', { textContent: t('发布新版本') })],
      ),
      letters,
    ]),
    show(list: Letter[]) {
      letters.replaceChildren(...list.map(drawLetter));
      if (!list.length) {
        letters.append(element('li', { className: 'hint', textContent: t('用户的反馈和申请会出现在这里') }));
      }
    },
  };
}
