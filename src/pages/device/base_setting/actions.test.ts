import { valueEvent } from '#/kit/elements';
import { serveDevice } from '#/test/fakeDevice';
import { fakePage, signInUser } from '#/test/fakePage';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

async function open() {
  const device = { name: '客厅', version: 'V1' };
  const sent: object[] = [];
  const refusals: string[] = [];
  serveDevice(
    { device },
    {
      'device.update': (kwargs) => {
        sent.push(kwargs);
        const message = refusals.shift();
        if (message) return { status: 'error', message };
        return void Object.assign(device, kwargs.formData);
      },
    },
  );
  const page = fakePage(workflowStoreOptionsFactory, { uuid: 'd1' });
  await page.show();
  await page.run('func6');
  return { ...page, sent, refusals, type: (text: string) => page.run('func10', { data: valueEvent(text) }) };
}

it('never saves a name that its user has not seen, and only the name', async () => {
  const { type, run, show, state, sent } = await open();
  await type('厨房 的😀喂食器');
  await run('func9');
  expect([sent, state.edit_name, state.inputTip]).toEqual([
    [],
    '厨房的喂食器',
    '只能输入汉字、英文和数字，最大长度16',
  ]);
  await show('active');
  await Promise.all([run('func9'), run('func9')]);
  expect(sent).toEqual([{ id: 3, formData: { name: '厨房的喂食器' } }]);
  expect([state.pop_name, state.device?.data.name]).toEqual([false, '厨房的喂食器']);
});

it('keeps what was typed when it is refused', async () => {
  const { type, run, state, refusals, messages } = await open();
  refusals.push('暂无权限');
  await type('厨房');
  await run('func9');
  expect([state.pop_name, state.edit_name, state.device?.data.name]).toEqual([true, '厨房', '客厅']);
  expect(messages).toEqual(['暂无权限']);
});

it('hears the next tap after an answer that got lost', async () => {
  const { type, run, messages } = await open();
  await type('厨房');
  jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  await run('func9');
  await run('func9');
  expect(messages).toHaveLength(2);
});
