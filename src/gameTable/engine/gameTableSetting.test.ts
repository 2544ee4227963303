import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { gameTableSetting } from './gameTableSetting';

test.each([
  [2_000, 2_000],
  [0, 500],
  [undefined, 1_500],
])('a ping every %j ms is sent every %d ms', (pingDuration, interval) => {
  gameLobbyVariables.AppConfig = { common: { gameTable: { pingDuration } } };
  expect(gameTableSetting('pingDuration')).toBe(interval);
});
