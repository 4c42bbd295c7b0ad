import { opener } from '#/platform/opener';
import { setInstallation, setQstoreState } from '#/services/stored';

import { asPromiseNoReject, getLoginSiteuserId, makePhoneCall, richtextToText } from './system';

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

it.each([
  [undefined, undefined],
  ['<p>a&amp;b&nbsp;c</p><script>x()</script>', 'a&bc'],
  ['{"a":1}', '{"a":1}'],
  [
    JSON.stringify({
      ilexical: 1,
      editorState: {
        root: {
          type: 'root',
          children: ['ab', 'cd'].map((text) => ({ type: 'paragraph', children: [{ type: 'text', text }] })),
        },
      },
    }),
    'abcd',
  ],
])('reads the plain text of %s', (richtext, text) => {
  expect(richtextToText(richtext as string)).toBe(text);
});

it('knows a user only while there is a login token', () => {
  setQstoreState({ siteuser: { id: 7 } });
  expect(getLoginSiteuserId()).toBeUndefined();
  setInstallation({ installation_id: 'a', company_id: 1, siteuser_token: '' });
  expect(getLoginSiteuserId()).toBeUndefined();
  setInstallation({ installation_id: 'a', company_id: 1, siteuser_token: 't' });
  expect(getLoginSiteuserId()).toBe(7);
});

it('calls a number, and none without one', () => {
  const open = jest.spyOn(opener, 'openUrl').mockResolvedValue();
  expect(makePhoneCall({ phoneNumber: '' })).toEqual({ errMsg: 'makePhoneCall:fail parameter error' });
  expect(open).not.toHaveBeenCalled();
  expect(makePhoneCall({ phoneNumber: '10086' })).toEqual({ errMsg: 'makePhoneCall:ok' });
  expect(open).toHaveBeenCalledWith('tel:10086');
});

it('turns a throw into an answer, and leaves a rejection alone', async () => {
  const fail = (text: string): never => {
    throw new Error(text);
  };
  await expect(asPromiseNoReject((value: number) => value + 1, 1)).resolves.toBe(2);
  await expect(asPromiseNoReject(fail, 'no')).resolves.toEqual({
    errMsg: 'asPromiseNoReject:fail Error: no',
  });
  await expect(asPromiseNoReject(async (text: string) => fail(text), 'no')).rejects.toThrow('no');
});
