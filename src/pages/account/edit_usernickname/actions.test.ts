import { valueEvent } from '#/kit/elements';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

const saved: object[] = [];

async function open() {
  fakeServer(
    cloudFunctions({
      'member.get_siteuser_id': () => 7,
      'member.get_create_member': () => ({ object: { id: 5, data: { nickname: '小满', role_uuid: 'r' } } }),
      'member.update': (kwargs) => void saved.push(kwargs),
    }),
  );
  const page = fakePage(workflowStoreOptionsFactory);
  await page.show();
  return { ...page, type: (text: string) => page.run('func1', { data: valueEvent(text) }) };
}

beforeEach(() => {
  signInUser();
  saved.length = 0;
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

it.each([
  ['小 满_!', '小满', ['只能输入汉字、英文和数字']],
  ['😀', '', ['只能输入汉字、英文和数字']],
  ['abcdefgh', 'abcdefg', ['昵称不超过7个字符']],
  ['小满2027', '小满2027', []],
])('puts "%s" right after a pause', async (typed, nickname, expected) => {
  const { type, state, messages } = await open();
  jest.useFakeTimers();
  await type('x');
  jest.advanceTimersByTime(799);
  await type(typed);
  jest.advanceTimersByTime(799);
  expect(state.formData.nickname).toBe(typed);
  jest.advanceTimersByTime(1);
  expect([state.formData.nickname, messages]).toEqual([nickname, expected]);
});

it('never saves a name that its user has not seen, and only the name', async () => {
  const { type, run, show, navigation, messages } = await open();
  await type('小满 的 猫2027');
  await show('active');
  await run('func2');
  expect(saved).toEqual([]);
  await Promise.all([run('func2'), run('func2')]);
  expect(saved).toEqual([{ id: 5, formData: { nickname: '小满的猫202' } }]);
  expect(messages).toEqual(['只能输入汉字、英文和数字', '保存成功']);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
