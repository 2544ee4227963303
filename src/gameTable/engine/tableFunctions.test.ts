import { extractBattleIdFromWsUrl, getNextTemplate } from './tableFunctions';

test.each([
  ['wss://x/table?__g_key_4711_x&playerId=9', '4711'],
  ['wss://x/table?a=1&__g_key_b-77_ab&playerId=3', 'b-77'],
  ['wss://x/table?__g_key=ab_4711_x&playerId=9', '4711'],
  ['wss://x/table?playerId=3', undefined],
  ['wss://x/table?__g_key_../../etc_x&playerId=9', undefined],
])('the battle id in %s is %p', (url, id) => {
  expect(extractBattleIdFromWsUrl(url)).toBe(id);
});

const tile = (entryValue: number, numberOfPlayers = 2) => ({ entryValue, numberOfPlayers });
test.each([
  ['the one with the next higher fee', [tile(50), tile(25), tile(10)], 25],
  ['none for another number of players', [tile(10), tile(25, 4)], undefined],
  ['none if the lobby has only one battle, assumed to be the one just played', [tile(25)], undefined],
])('the next battle after one with an entry fee of 10: %s', (_, tiles, entryValue) => {
  expect(getNextTemplate(tiles, { entryFee: 10, numberOfPlayers: 2 })?.entryValue).toBe(entryValue);
});
