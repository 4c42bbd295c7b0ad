import { fireEvent, render, screen } from '@testing-library/react';

import { opener } from '#/platform/opener';

import { Html } from './html';

const draw = (html: string) => render(<Html html={html} contentWidth={280} />).container;

test('renders no scripts, handlers or frames', () => {
  const box = draw(
    `<p onclick="steal()">read <b>this</b></p><script>steal()</script><style>p{}</style>
     <img src="javascript:steal()" onerror="steal()"><iframe src="https://a"></iframe><svg onload="steal()"></svg>`,
  );
  expect(box.textContent!.trim()).toBe('read this');
  expect(box.querySelector('script, style, iframe, svg, img, [onclick], [onload]')).toBeNull();
});

test.each([
  ['https://a/b', 'openBrowser'],
  ['tel:10086', 'openUrl'],
  ['mailto:a@b', 'openUrl'],
  ['javascript:alert(1)', undefined],
  [' JavaScript:alert(1)', undefined],
  ['intent://a', undefined],
  ['file:///a', undefined],
] as const)('a link to %s opens by %s', (address, way) => {
  const openers = {
    openBrowser: jest.spyOn(opener, 'openBrowser').mockResolvedValue(),
    openUrl: jest.spyOn(opener, 'openUrl').mockResolvedValue(),
  };
  draw(`<p>see <a href="${address}">more</a></p>`);
  fireEvent.click(screen.getByText('more'));
  for (const [name, open] of Object.entries(openers)) {
    expect(open.mock.calls).toEqual(name === way ? [[address]] : []);
    open.mockRestore();
  }
});

test('keeps paragraphs and lists apart', () => {
  const box = draw('<p>one<br>two</p>three <i>four</i><ol><li>five</li><li>six</li></ol>');
  const lines = Array.from(box.querySelectorAll('[dir=auto]')).map((line) => line.textContent);
  expect(lines).toEqual(expect.arrayContaining(['one\ntwo', 'three four', '1.', 'five', '2.', 'six']));
});
