/*
 * Records the offset and filters of each list request while the page is shown, paged, searched and
 * filtered, then compares the whole sequence.
 */
import { fakePage, signInUser } from '#/test/fakePage';
import { cloudFunctions, fakeServer } from '#/test/fakeServer';

import { workflowStoreOptionsFactory } from './actions';

beforeEach(signInUser);
afterEach(() => jest.restoreAllMocks());

it('narrows the whole list by all that was chosen and typed, but never half of it', async () => {
  const asked: object[] = [];
  fakeServer(
    cloudFunctions({
      'service_agency.get': () => ({ member: {}, service_agency: { uuid: 'shop', data: {} } }),
      'auto_group_device.list': ({ offset, filters }) => {
        asked.push({ offset, ...(filters as object) });
        // Ten rows per reply, with ids running on from the offset; the second request below starts
        // at 10.
        const objects = Array.from({ length: 10 }, (_, index) => ({ id: Number(offset) + index }));
        return { objects, meta: {} };
      },
    }),
  );
  const { run, show } = fakePage(workflowStoreOptionsFactory);
  const choose = (action: 'func7' | 'func8', value: number) => run(action, { data: { detail: { value } } });

  await show();
  // Typed but not searched: the next page must still be asked for without it. Picking a bind state
  // then takes the text along, trimmed to 'F0'.
  await run('func6', { data: { detail: { value: ' F0 ' } } });
  await run('func5');
  await choose('func8', 2);
  await run('search');
  await choose('func8', 0);
  await run('clear');
  // As a search text, 'all' must be sent like any other, though it means no filter in a selector.
  await run('func6', { data: { detail: { value: 'all' } } });
  await show('focus');

  const all = { data__service_agency_uuid: 'shop', data__device_id__icontains: '' };
  expect(asked).toEqual([
    { offset: 0, ...all },
    { offset: 10, ...all },
    { offset: 0, ...all, data__device_id__icontains: 'F0', data__bind_state: '0' },
    { offset: 0, ...all, data__device_id__icontains: 'F0', data__bind_state: '0' },
    { offset: 0, ...all, data__device_id__icontains: 'F0' },
    { offset: 0, ...all },
    { offset: 0, ...all, data__device_id__icontains: 'all' },
  ]);
});
