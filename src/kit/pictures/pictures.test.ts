import { getPackagedPicture } from '.';

it('finds a picture by its name and by the page builder’s keys', () => {
  expect(getPackagedPicture('xlum3r_m8gn47tv')).toBe(getPackagedPicture('no-network'));
  expect(getPackagedPicture('xlum6s_m8gn47ue')).toBe(getPackagedPicture('xlum3r_m8gn47tv'));
  expect(getPackagedPicture('xlum5q_m8gn47uc')).toBe(getPackagedPicture('tick-on'));
  expect(getPackagedPicture('no-network')).toBeDefined();
});

it.each(['', 'xlum0_m8gn47tv', 'constructor', 'uploads/cat.webp'])('has nothing for %j', (key) => {
  expect(getPackagedPicture(key)).toBeUndefined();
});
