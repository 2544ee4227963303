import { CONTEST_STATUS } from '@/protocol/lobbyValues';
import { isContestCancelled } from './isContestCancelled';
import { secondsToText } from './secondsToText';
import { widgetPlace } from './widgetPlace';

test.each([
  [1, '1 seconds'],
  [45, '45 seconds'],
  [60, '1 minute'],
  [61, '2 minutes'],
  [120, '2 minutes'],
  [121, '3 minutes'],
])('a search of %i seconds is described as less than %s', (seconds, text) => expect(secondsToText(seconds)).toBe(text));

const CARD = { width: 162, height: 236 };
const MARGIN = 8;
const TAB_BAR_HEIGHT = 56;

test.each([
  ['a plain screen', { width: 360, height: 640, top: 0, bottom: 0 }, { x: 190, y: 340, minY: 0, maxX: 198, maxY: 404 }],
  [
    'a screen with system bars',
    { width: 412, height: 892, top: 30, bottom: 24 },
    { y: 568, minY: 30, maxX: 250, maxY: 632 },
  ],
  ['a window that is too low', { width: 360, height: 260, top: 30, bottom: 0 }, { y: 24, minY: 24, maxY: 24 }],
])('on %s, the floating card cannot leave the screen, and starts above the tab bar if it fits', (_, screen, place) => {
  expect(widgetPlace(screen, CARD, MARGIN, TAB_BAR_HEIGHT)).toMatchObject(place);
});

const { CREATED, CONTEST_CANCELED } = CONTEST_STATUS;

test.each([
  ['a cancelled contest, before its end', CONTEST_CANCELED, '3000', 2_999, true],
  ['a cancelled contest, from its end on', CONTEST_CANCELED, '3000', 3_000, false],
  ['a cancelled contest without an end', CONTEST_CANCELED, '0', 3_000, false],
  ['a cancelled contest whose end is unknown', CONTEST_CANCELED, undefined, 3_000, false],
  ['an open contest', CREATED, '3000', 2_000, false],
])('a contest is only shown as cancelled until its planned end: %s', (_, status, endTime, now, isCancelled) => {
  expect(isContestCancelled({ status, endTime }, now)).toBe(isCancelled);
});
