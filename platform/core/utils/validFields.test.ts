import { parseUpdateBlocks } from '../settings/appUpdateConfig';
import { ANY_ID, validFields, validInPlace } from './validFields';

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
])('given %j, the model accepts %j', (value, accepted) => {
  expect(validFields(model, value)).toEqual(accepted);
});

test.each([
  [8, 8],
  ['8', 8],
  ['WD-8', 'WD-8'],
  ['12345678901234567890', '12345678901234567890'],
  ['', ''],
  [{}, undefined],
])('the id %j becomes %j', (value, id) => expect(validFields(ANY_ID, value)).toBe(id));

test('validInPlace leaves the place of a missing or invalid entry empty', () => {
  expect(validInPlace(true, [null, 'no', true, false])).toEqual([undefined, undefined, true, false]);
  expect(validInPlace(true, [2, 1, 'true', 0, 'false'])).toEqual([undefined, true, true, false, false]);
  expect(validInPlace('', 'text')).toBeUndefined();
});

test('a mistake in the update settings, which every device reads, drops only the invalid values', () => {
  expect(parseUpdateBlocks(null)).toEqual({});
  expect(
    parseUpdateBlocks({ webSiteAppData: { latestApkVersion: 2, showUpdateInScreens: 'home', newReleaseFeatures: 5 } }),
  ).toEqual({
    webSiteAppData: { latestApkVersion: '2', showUpdateInScreens: ['home'] },
  });
});
