/*
 * Runs the actions of the user's page against a fake server and looks at the state, the opened
 * pages and the functions called. The cases differ in what the server says, what the phone has
 * stored and whether there is a network.
 */
import { settings } from '#/config/settings';
import { GLOBAL_LOCALS, NETWORK_CHECK, setQstoreState } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

/**
 * Matches what the action compares with, so a member with this data causes no update.
 */
const current = { mobile_platform: 'android', version: settings.releaseVersion };
const member = (data: object = current) => ({ id: 5, uuid: 'm', created: '', data });

/** The server's answers to the page, and the names of the functions that it called. */
function serve(answers: Record<string, unknown>) {
  const called: string[] = [];
  const functions = Object.entries({ 'member.update': {}, ...answers }).map(
    ([name, answer]) =>
      [
        name,
        (kwargs: object) => {
          // An update is noted with its arguments and the others by name alone, so a test can
          // check what was sent.
          called.push(name === 'member.update' ? `${name} ${JSON.stringify(kwargs)}` : name);
          return answer;
        },
      ] as const,
  );
  fakeServer(cloudFunctions(Object.fromEntries(functions)));
  return called;
}

beforeEach(signInUser);
afterEach(() => {
  jest.restoreAllMocks();
  // The stored check is shared by all tests here; left in place, it would decide the network for
  // the next one.
  delete GLOBAL_LOCALS[NETWORK_CHECK];
});

it('shows who is signed in, and tells the server only a new version', async () => {
  const called = serve({
    'member.get_siteuser_id': 7,
    'member.get_create_member': { object: member() },
  });
  const { run, state } = fakePage(workflowStoreOptionsFactory);
  await run('onShow');
  expect(state).toMatchObject({ ready: true, siteuser_id: 7, member: { id: 5 } });
  expect(called).toEqual(['member.get_siteuser_id', 'member.get_create_member']);

  // Only the version differs from the app's, and that is enough for an update with both fields.
  const calledLater = serve({ 'member.get_create_member': { object: member({ ...current, version: '1' }) } });
  await run('loadMemberOrUpdate');
  expect(calledLater).toContain(`member.update ${JSON.stringify({ id: 5, formData: current })}`);
});

it('opens the sign-in page when nobody is signed in, or offers it when the phone believes otherwise', async () => {
  serve({ 'member.get_siteuser_id': null });
  const { run, state, opened } = fakePage(workflowStoreOptionsFactory);
  await run('onShow');
  expect(state).toMatchObject({ ready: true, member: null });
  expect(opened).toEqual([]);

  // Empties the phone's record of the sign-in. In the first half the phone still had one, so the
  // page became ready and offered a sign-in without opening the page for it.
  setQstoreState({});
  await run('onShow');
  expect(state.ready).toBe(false);
  expect(opened).toEqual(['feature-login']);
});

it('shows nothing of the user before', async () => {
  serve({ 'member.get_siteuser_id': 7, 'member.get_create_member': { object: member() } });
  const { run, state } = fakePage(workflowStoreOptionsFactory);
  await run('onShow');
  // The state still holds id 7, so the next show finds another user.
  setQstoreState({ siteuser: { id: 8 } });
  const loading = run('onShow');
  // Checked before the load is awaited: the old member must go at once, not when the new answer
  // arrives.
  expect(state).toMatchObject({ ready: false, member: null });
  await loading;
});

it('lets the user sign in when the profile was refused', async () => {
  serve({
    'member.get_siteuser_id': 7,
    'member.get_create_member': { status: 'error', message: '请先登录' },
  });
  const { run, state, messages, opened } = fakePage(workflowStoreOptionsFactory);
  await run('onShow');
  expect(messages).toEqual(['请先登录']);
  expect(state).toMatchObject({ ready: true, member: null });
  // The page is ready, so the missing member decides, even though the phone has a sign-in stored.
  await run('func9', { eventData: 'feedback' });
  expect(opened).toEqual(['feature-login']);
});

it('opens the pages of its menu', async () => {
  const { run, state, opened } = fakePage(workflowStoreOptionsFactory);
  state.member = member() as never;
  // onShow has not run and ready is false, so the phone's sign-in is what lets the page open.
  await run('func9', { eventData: 'feedback' });
  expect(opened).toEqual(['app_kestrino-feedback']);
});

it('asks the server for nothing without a network, until there is one', async () => {
  const called = serve({ 'member.get_siteuser_id': 7, 'member.get_create_member': { object: member() } });
  let isUp = false;
  // Reads the variable at each call, so setting isUp later brings the network back.
  GLOBAL_LOCALS[NETWORK_CHECK] = async () => isUp;
  const { run, state } = fakePage(workflowStoreOptionsFactory);
  await run('onShow');
  expect(state.netConnectFlag).toBe(false);
  expect(called).toEqual([]);
  isUp = true;
  await run('netOkToLoadData');
  expect(state).toMatchObject({ netConnectFlag: true, ready: true, member: { id: 5 } });
});

it('says so when the server is out of reach, unless there is something to show', async () => {
  // With no functions to answer, the load throws. Nothing has been shown yet, so the offline view
  // takes over.
  fakeServer({});
  const { run, state } = fakePage(workflowStoreOptionsFactory);
  await run('onShow');
  expect(state.netConnectFlag).toBe(false);
  serve({ 'member.get_siteuser_id': 7, 'member.get_create_member': { object: member() } });
  await run('netOkToLoadData');
  fakeServer({});
  await run('onShow');
  // ready was true before the failure, so the member stays and netConnectFlag is left alone.
  expect(state).toMatchObject({ netConnectFlag: true, ready: true, member: { id: 5 } });
});
