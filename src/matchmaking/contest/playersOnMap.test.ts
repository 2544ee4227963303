import { candidateStates, getState, type MapFrame, mapAtHome, mapWith, playersOn } from './playersOnMap';

/** As in the configuration: one text that contains the names. */
const RESTRICTED = 'Assam Odisha Andhra pradesh Telangana Nagaland Sikkim';
const FRAME: MapFrame = { width: 360, height: 500 };

test.each([
  ['DeLHi', undefined, 'delhi'],
  [' Tamil Nadu ', undefined, 'tamil nadu'],
  ['Pradesh', undefined, 'andhra pradesh'], // the first match of several
  ['Jammu and Kashmir', undefined, 'delhi'], // two states on the map, so there is no match
  ['', 'Goa', 'goa'],
  ['Kerala', 'Goa', 'kerala'],
  [undefined, undefined, 'delhi'],
])('a player whose location is %j, and whose stored location is %j, is shown in %s', (name, storedName, state) => {
  expect(getState(name, storedName)).toBe(state);
});

test('opponents never appear in restricted states, and the player stays at home', () => {
  const home = 'assam';
  const candidates = candidateStates(RESTRICTED);
  let map = mapAtHome(home);
  expect(map).toEqual({ markers: { assam: 1 }, view: { x: -100, y: 25, scale: 3 } });
  for (const players of [4, 300, 12, 1]) {
    map = mapWith(players, map, home, candidates, FRAME);
    expect(playersOn(map)).toBe(players);
    expect(map.markers.assam).toBe(1);
    for (const state of ['odisha', 'andhra pradesh', 'telangana', 'nagaland', 'sikkim']) {
      expect(map.markers).not.toHaveProperty([state]);
    }
  }
  // The player is alone again, so the view is the first one.
  expect(map.view).toEqual(mapAtHome(home).view);
  // If all states are restricted, the opponents appear at home.
  expect(mapWith(3, map, home, [], FRAME).markers.assam).toBe(3);
});

test.each([
  ['from across the country', 'arunachal pradesh', FRAME, { x: -26.5, y: 53.5, scale: 1.33 }],
  ['from the next state', 'haryana', FRAME, { x: 66, y: 58.5, scale: 3 }],
  ['who joins before the height is known', 'haryana', { width: 360, height: 0 }, { x: 66, y: 58.5, scale: 1.2 }],
])('the map zooms to a player %s', (_, state, frame, view) => {
  const map = mapWith(2, mapAtHome('delhi'), 'delhi', [state], frame);
  expect(map.view.x).toBeCloseTo(view.x);
  expect(map.view.y).toBeCloseTo(view.y);
  expect(map.view.scale).toBeCloseTo(view.scale);
});
