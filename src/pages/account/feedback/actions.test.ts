import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('holds three pictures at most, and takes away the right one', async () => {
  const { run, state } = fakePage(workflowStoreOptionsFactory);
  for (const data of ['a', 'b', 'c', 'd']) await run('func1', { data });
  await run('func2', { data: 1 });
  expect(state.formData.images).toEqual(['a', 'c']);
});

it('is sent once when it is complete, and stays on the page when it was refused', async () => {
  const sent: object[] = [];
  const answers = [{ status: 'error', message: '反馈内容有误' }, { status: 'success' }];
  fakeServer(
    cloudFunctions({
      'member.get_create_member': () => ({ object: { uuid: 'm', data: { siteuser_id: 7 } } }),
      'auto_group_feedback.create': (kwargs) => answers[sent.push(kwargs) - 1],
    }),
  );
  const { context, run, state, messages, navigation } = fakePage(workflowStoreOptionsFactory);
  state.formData.content = '很好';
  await run('func3');
  state.formData.mobile = '1';
  context.uploads = 1;
  await run('func3');
  expect(sent).toEqual([]);
  context.uploads = 0;
  await run('func3');
  expect([messages, navigation.goBack.mock.calls]).toEqual([['图片上传中，请稍后', '反馈内容有误'], []]);
  await Promise.all([run('func3'), run('func3')]);
  expect(sent).toEqual(
    Array(2).fill({
      formData: { content: '很好', images: [], mobile: '1', member_uuid: 'm', siteuser_id: 7 },
    }),
  );
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});
