import { gameStorage, preferences } from './storage';

test('clearing one store does not affect the other', async () => {
  await preferences.set('language', 'hindi');
  await gameStorage.setMany([
    ['language', 'none'],
    ['autoRoll', 'true'],
  ]);
  await gameStorage.clear();
  expect(await gameStorage.keys()).toEqual([]);
  expect(await preferences.getMany(['language', 'absent'])).toEqual([
    ['language', 'hindi'],
    ['absent', null],
  ]);
});
