/*
 * Tests how the pshop_center actions fill the office state for a member who is signed in, signed
 * out, refused, offline, without figures or without a role. Before each test a user is signed in
 * and a fake server is set up that replies with the variable answer. A test may change answer or
 * replace the server, then shows the page through fakePage and checks what is left in the state
 * and, in some cases, the messages and opened pages.
 */
import { getQstoreState, setQstoreState } from '#/services/stored';
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './pshop_center/actions';

const agency = { id: 1, uuid: 'a', created: '', data: { name: '安心', balance: 5 } };
const member = { id: 5, uuid: 'm', created: '', data: {} };
const role = { id: 2, uuid: 'r', created: '', data: { name: '店员', permissions_keys: ['pshop_stock_in'] } };

/**
 * The server reads this at each call, so a new value changes the next reply without a new server.
 */
let answer: object;
beforeEach(() => {
  signInUser();
  answer = { member, service_agency: agency, role };
  // The figures echo the uuid they were filtered by, which lets a test see that those of agency
  // 'a' were asked for.
  fakeServer(
    cloudFunctions({
      'service_agency.get': () => answer,
      'statistic_agg.list': ({ filters }) => ({
        objects: [{ id: 9, data: { of: (filters as Record<string, string>).data__service_agency_uuid } }],
        meta: {},
      }),
    }),
  );
});
afterEach(() => jest.restoreAllMocks());

it('shows the agency of the member, with its figures', async () => {
  const { show, state } = fakePage(workflowStoreOptionsFactory);
  await show();
  expect(state).toMatchObject({ isReady: true, isLogin: true, role, agg: { data: { of: 'a' } } });
});

it('asks for nothing while nobody is signed in, and opens no page by itself', async () => {
  // Replaces the stored state that beforeEach has just signed a user into.
  setQstoreState({});
  answer = { status: 'error', message: 'asked' };
  const { show, run, state, messages, opened } = fakePage(workflowStoreOptionsFactory);
  await show();
  expect(state).toMatchObject({ isReady: true, isLogin: false, service_agency: null });
  expect([messages, opened]).toEqual([[], []]);
  // Showing the page opens nothing; the login page comes only with func6, the action behind the
  // sign-in control.
  await run('func6');
  expect(opened).toEqual(['feature-login']);
});

it('tells who belongs to no agency once, shows nothing of a former one, and leaves them signed in', async () => {
  const { show, state, messages } = fakePage(workflowStoreOptionsFactory);
  await show();
  // A refusal is an answer, so the former agency and its figures are dropped. Its text goes to
  // failure and not to a toast, which is why no message is expected.
  answer = { status: 'error', message: '当前账号不属于任何服务商' };
  await show('focus');
  expect(messages).toEqual([]);
  expect(state).toMatchObject({
    isLogin: true,
    service_agency: null,
    agg: null,
    failure: '当前账号不属于任何服务商',
  });
});

it('keeps what it shows while the server is out of reach', async () => {
  const { show, state, messages } = fakePage(workflowStoreOptionsFactory);
  await show();
  // With no function left to answer, the reply counts as unanswered: the agency of the first show
  // stays, and one toast tells of the failure.
  fakeServer({});
  await show('active');
  expect(state.service_agency).toEqual(agency);
  expect(messages).toHaveLength(1);
});

it('knows none of an agency that the server has counted nothing for', async () => {
  // The first of no objects is undefined. That is kept apart from null, which means that the
  // figures are not known.
  fakeServer(
    cloudFunctions({ 'service_agency.get': () => answer, 'statistic_agg.list': () => ({ objects: [] }) }),
  );
  const { show, state, messages } = fakePage(workflowStoreOptionsFactory);
  await show();
  expect([state.isReady, state.agg, messages]).toEqual([true, undefined, []]);
});

it('says so when the figures are missing', async () => {
  // The agency loads, but nothing answers for the figures. Loading stops there with one toast, agg
  // stays null, and the page still becomes ready.
  fakeServer(cloudFunctions({ 'service_agency.get': () => answer }));
  const { show, state, messages } = fakePage(workflowStoreOptionsFactory);
  await show();
  expect(state).toMatchObject({ isReady: true, service_agency: agency, agg: null });
  expect(messages).toHaveLength(1);
});

it('tells a member without a role once, and signs them out', async () => {
  answer = { member, service_agency: agency, role: null };
  const { show, state, messages } = fakePage(workflowStoreOptionsFactory);
  // Both shows end with an agency and no role while the other is under way, yet the dialog may
  // appear only once; singleFlight around dismiss sees to that.
  await Promise.all([show(), show('active')]);
  expect(messages).toEqual(['当前用户未配置角色信息, 请联系管理员处理']);
  expect(getQstoreState()?.siteuser?.id).toBeUndefined();
  expect(state).toMatchObject({ isLogin: false, member: null, service_agency: null });
});
