import { asyncStore } from './asyncStore';
import { syncStore } from './syncStore';

test('the two stores share localStorage and see nothing of each other', async () => {
  syncStore.set('app.lang', 'en');
  await asyncStore.setItem('app.lang', 'draft');
  await asyncStore.setItem('other', '');

  expect(syncStore.getAllKeys()).toEqual(['app.lang']);
  expect(await asyncStore.multiGet(['app.lang', 'other', 'missing'])).toEqual([
    ['app.lang', 'draft'],
    ['other', ''],
    ['missing', null],
  ]);

  await asyncStore.multiRemove(await asyncStore.getAllKeys());
  expect(syncStore.getString('app.lang')).toBe('en');
  syncStore.delete('app.lang');
  expect(syncStore.getString('app.lang')).toBeUndefined();
});
