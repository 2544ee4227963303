import { updateBlocksIn } from '../settings/appUpdateConfig';
import { ANY_ID, fitted, fittedInPlace } from './fitted';

const model = { time: 1, text: '', isOn: true, list: [''], inner: { count: 1 } };

test.each([
  [
    { time: 5, text: 'a', isOn: false, list: ['b'], inner: { count: 2 }, other: 1 },
    { time: 5, text: 'a', isOn: false, list: ['b'], inner: { count: 2 } },
  ],
  [
    { time: '1500', text: 1.1, list: 'b' },
    { time: 1500, text: '1.1', list: ['b'] },
  ],
  [{ time: '1.5s', text: {}, isOn: 'yes', list: [null, {}, 'b'], inner: 7 }, { list: ['b'] }],
  [{ time: null, text: null, inner: { count: '' } }, { inner: {} }],
  ['<html></html>', undefined],
  [null, undefined],
])('of %j the model takes %j', (given, taken) => {
  expect(fitted(model, given)).toEqual(taken);
});

test.each([
  [8, 8],
  ['8', 8],
  ['WD-8', 'WD-8'],
  ['12345678901234567890', '12345678901234567890'],
  ['', ''],
  [{}, undefined],
])('the id in %j is %j', (given, id) => expect(fitted(ANY_ID, given)).toBe(id));

test('an entry that is missing leaves its place empty where places count', () => {
  expect(fittedInPlace(true, [null, 'no', true, false])).toEqual([undefined, undefined, true, false]);
  expect(fittedInPlace(true, [2, 1, 'true', 0, 'false'])).toEqual([undefined, true, true, false, false]);
  expect(fittedInPlace('', 'text')).toBeUndefined();
});

test('no slip in the public update file reaches the screens', () => {
  expect(updateBlocksIn(null)).toEqual({});
  expect(
    updateBlocksIn({ webSiteAppData: { latestApkVersion: 2, showUpdateInScreens: 'home', newReleaseFeatures: 5 } }),
  ).toEqual({
    webSiteAppData: { latestApkVersion: '2', showUpdateInScreens: ['home'] },
  });
});
