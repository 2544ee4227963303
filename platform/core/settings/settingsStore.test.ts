/*
 * Checks how the settings survive incomplete, malformed and failed responses. Most tests send
 * result actions through the real reducer, one state feeding the next, so they cover the
 * conversion of the records too. The last table calls `localizedList` directly.
 */
import { localizedList } from './localizedList';
import { appConfigRecordLoaded, appContentRecordLoaded, bannersFailed, bannersFetched } from './settingsResults';
import { splashReducers } from './settingsStore';

/**
 * No case handles this type, so the reducer returns its initial state. The tests can share it
 * because the reducer returns new states instead of changing this one.
 */
const initial = splashReducers(undefined, { type: 'none' });

test('settings missing from a response are reset to a default, or removed', () => {
  const first = splashReducers(
    initial,
    appConfigRecordLoaded({ apiCallTimeout: 0, showTDSUpdateBox: false, appPermissionAndroid: { enabled: false } }),
  );
  expect(first).toMatchObject({ apiCallTimeout: 65_000, showTDSUpdateBox: false, appPermission: { enabled: false } });
  expect(first.maxUPIAppsToShow).toBeUndefined();
  // The second record is empty, so the permission set by the first must give way to the default.
  expect(splashReducers(first, appConfigRecordLoaded({})).appPermission).toEqual(initial.appPermission);
});

test.each([
  [40, 'seconds', 40_000],
  ['40s', 'seconds', 40_000],
  [30_000, 'milliseconds', 30_000],
  ['soon', 'invalid', 65_000],
  [-1, 'invalid', 65_000],
])('a timeout of %j (%s) becomes %d ms', (apiCallTimeout, _unit, limit) => {
  // `as never` lets the table pass texts, which the declared type forbids but a server may send.
  expect(splashReducers(initial, appConfigRecordLoaded({ apiCallTimeout } as never)).apiCallTimeout).toBe(limit);
});

test('texts missing from a response keep their values, including the restricted states', () => {
  const loaded = splashReducers(
    initial,
    appContentRecordLoaded({ referralWinningsMessage: 'Won', restrictedStates: 'Assam' }),
  );
  const next = splashReducers(loaded, appContentRecordLoaded({}));
  expect(next.referralWinningsMessage).toBe('Won');
  expect(next.restrictedStates).toBe('Assam');
});

// The failure case only fills in banners that are null or undefined, so the order matters: one
// failure comes before the list is loaded and one after.
test('banners are kept if reloading them fails', () => {
  const neverLoaded = splashReducers(initial, bannersFailed());
  const loaded = splashReducers(neverLoaded, bannersFetched({ promoMessages: { english: [{ name: 'a' }] } }));
  expect([neverLoaded, splashReducers(loaded, bannersFailed())]).toMatchObject([
    { banners: [] },
    { banners: [{ name: 'a' }] },
  ]);
});

const english = [{ name: 'a' }, { name: 'b' }];
/**
 * "b" replaces its English namesake in place. "x" has no namesake, so it must not appear in the
 * result.
 */
const hindi = [{ name: 'b', text: 'ख' }, { name: 'x' }];
// The later rows cover an empty translation, a missing English list, a text in place of a list,
// and a null entry, which is dropped.
test.each([
  ['hindi', { english, hindi }, [{ name: 'a' }, { name: 'b', text: 'ख' }]],
  ['english', { english, hindi }, english],
  ['hindi', { english, hindi: [] }, english],
  ['hindi', { hindi }, null],
  ['hindi', { english: 'a', hindi }, null],
  ['hindi', { english: [null, { name: 'a' }], hindi: 'b' }, [{ name: 'a' }]],
])('the English list, with entries replaced by those of the same name in %s, from %j', (language, lists, expected) => {
  expect(localizedList(lists as never, language)).toEqual(expected);
});
