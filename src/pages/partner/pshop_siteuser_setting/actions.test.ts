/*
 * Checks how the settings form and the server's record stay in step: unsaved edits survive a
 * reload, saving happens once, and signing out drops what was typed. The tests open the page on a
 * fake server whose record can be changed by saving or by the test directly.
 */
import { valueEvent } from '#/kit/elements';
import { globalEvents, LATE_CHANGE } from '#/kit/events';
import { setQstoreState } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

/**
 * The update handler writes into the same object the get handler answers with, so a reload after
 * saving sees the saved values.
 */
function open() {
  const stored = { nickname: '陈店长', avatar: 'a.png', role_uuid: 'r', siteuser_id: 7 };
  const sent: object[] = [];
  fakeServer(
    cloudFunctions({
      'member_web.get_create_member': () => ({ object: { id: 5, data: stored } }),
      'member_admin.update_member': (kwargs) => void sent.push(Object.assign(stored, kwargs)),
    }),
  );
  return { ...fakePage(workflowStoreOptionsFactory), sent, stored };
}

it('keeps what was changed until it is saved, once, and then follows the server', async () => {
  const { run, show, state, sent, stored, messages } = open();
  await show();
  expect(state.formData).toEqual({ nickname: '陈店长', avatar: 'a.png' });
  await run('func7', { data: valueEvent('老陈') });
  await show('active');
  expect(state.formData.nickname).toBe('老陈');

  // Two presses at once must make one request and one message.
  await Promise.all([run('func4'), run('func4')]);
  expect([sent.length, messages]).toEqual([1, ['保存成功']]);
  expect(stored).toEqual({ nickname: '老陈', avatar: 'a.png', role_uuid: 'r', siteuser_id: 7 });
  // With nothing unsaved left, the form gives way to a name changed on the server.
  stored.nickname = '陈先生';
  await show('focus');
  expect(state.formData.nickname).toBe('陈先生');
});

it('shows nothing of a user who has signed out to the next one', async () => {
  const { run, show, state, stored } = open();
  await show();
  await run('func7', { data: valueEvent('老陈') });
  setQstoreState({});
  await show('focus');
  expect(state).toMatchObject({ isLogin: false, data: null });

  // The unsaved 老陈 must not count as an edit of user 8, whose form starts from the record.
  setQstoreState({ siteuser: { id: 8 } });
  stored.nickname = '小何';
  await show('focus');
  expect(state).toMatchObject({ isLogin: true, formData: { nickname: '小何' } });
});

it('lets the page to which the user went back show the new name', async () => {
  const { context, run, show } = open();
  await show();
  const lateChange = jest.fn();
  const stop = globalEvents.on(LATE_CHANGE, lateChange);
  // Stands for a user who left the page before the save was done.
  jest.spyOn(context, 'isInFront').mockReturnValue(false);
  await run('func4');
  expect(lateChange).toHaveBeenCalledTimes(1);
  stop();
});
