import { BATTLE_RESULT_TYPE } from '@/protocol/tableValues';
import { type RootState, store } from '@/src/core/store';
import type { GameTableState, PlayerResult } from '../engine/GameTableState';
import { initialGameTable } from '../engine/gameTableSlice';
import { endingOf } from './endingOf';
import { matchResult } from './matchResult';
import { roundResultText } from './roundResultText';
import { areOffersDue } from './useOffers';

const { WIN, LOST, TIE, FORFEIT, AUTO_FORFEIT, CANCELLED, KICKED_OUT } = BATTLE_RESULT_TYPE;

/** The user is player 1. */
function stateAfter(results: Partial<PlayerResult>[], table: Partial<GameTableState> = {}, isFromLobby = true) {
  const entries = results.map((result, index) => {
    const playerId = index + 1;
    return [playerId, { playerId, position: playerId, score: 0, winAmount: 0, ...result }];
  });
  const gameTable = {
    ...initialGameTable,
    userInfo: { playerId: 1 },
    gameResult: results.length > 0 ? { endGameInfo: Object.fromEntries(entries) } : {},
    ...table,
  };
  const battleTemplate = isFromLobby ? { templateId: '7', entryFee: 10, winningAmount: 18 } : undefined;
  return { ...store.getState(), gameTable, gameSearch: { gameState: { battleTemplate } } } as RootState;
}

const CUP = { tournamentInfo: { id: 5, name: 'Cup', prizePool: 100 } };
const qualified = (isQualifies: boolean) => ({
  endTournamentInfo: { playerInfo: [{ playerId: 1, isQualifies, isFinalWinner: false }] },
});

test.each<[results: Partial<PlayerResult>[], table: object, isFromLobby: boolean, isDialogOn: boolean, ending: string]>(
  [
    [[], {}, true, true, 'none'],
    [[{ resultType: WIN }], {}, true, true, 'resultPage'],
    [[{ resultType: CANCELLED }], {}, true, true, 'resultPage'],
    [[{ resultType: CANCELLED, gameEndSubType: 1 }], {}, true, true, 'rematch'],
    [[{ resultType: CANCELLED, gameEndSubType: 2 }], {}, true, true, 'ownConnectionLost'],
    // With the dialog turned off, the match still needs a way out.
    [[{ resultType: CANCELLED, gameEndSubType: 1 }], {}, true, false, 'resultPage'],
    [[{ resultType: CANCELLED, gameEndSubType: 2 }], {}, true, false, 'resultPage'],
    // There is no battle to search for again.
    [[{ resultType: CANCELLED, gameEndSubType: 1 }], {}, false, true, 'resultPage'],
    [[{ resultType: CANCELLED, gameEndSubType: 1 }], CUP, true, true, 'resultPage'],
  ],
)('%j with %j (from the lobby: %s, dialogs: %s) leads to %s', (results, table, isFromLobby, isOn, ending) => {
  const dialogs = { showMatchCancelledModal: isOn, showGameTableNoInternetModal: isOn };
  expect(endingOf(stateAfter(results, table, isFromLobby), dialogs)).toBe(ending);
});

test.each<[results: Partial<PlayerResult>[], note: string | undefined]>([
  [[{ resultType: WIN }, { resultType: FORFEIT }], 'Opponent has left the game!'],
  [[{ resultType: WIN }, { resultType: AUTO_FORFEIT }], 'The opponent lost the game due to inactivity!'],
  [[{ resultType: WIN }, { resultType: LOST }], undefined],
  [[{ resultType: LOST }, { resultType: FORFEIT }], undefined],
  [[{ resultType: WIN }, { resultType: FORFEIT }, { resultType: LOST }], undefined],
])('after %j the note is: %s', (results, note) => expect(matchResult(stateAfter(results)).opponentNote).toBe(note));

test('the result page lists all players by rank, including those whose name is unknown', () => {
  const players = { 2: { name: 'Asha', picture: 'a.png' } } as unknown as GameTableState['players'];
  const { standings, isRewardFree } = matchResult(
    stateAfter(
      [
        { resultType: LOST, position: 3 },
        { resultType: WIN, position: 1 },
        { resultType: FORFEIT, position: 2 },
        { resultType: AUTO_FORFEIT, position: 4 },
      ],
      {
        players,
      },
    ),
  );
  expect(standings.map(({ name, isOwn, departure }) => [name, isOwn, departure])).toEqual([
    ['Asha', false, ''],
    ['', false, 'FORFEITED'],
    ['', true, ''],
    ['', false, 'NO LIVES LEFT'],
  ]);
  expect(isRewardFree).toBe(false);
  expect(matchResult(stateAfter([{ resultType: WIN }], {}, false)).isRewardFree).toBe(true);
});

const ON = { useNewUpsell: true, showTournamentUpsell: true };
test.each<[result: Partial<PlayerResult>, table: object, switches: typeof ON, isDue: boolean]>([
  [{ resultType: LOST }, {}, ON, true],
  [{ resultType: LOST }, {}, { ...ON, useNewUpsell: false }, false],
  [{ resultType: CANCELLED, gameEndSubType: 1 }, {}, ON, false],
  [{ resultType: LOST }, CUP, ON, true],
  [{ resultType: LOST }, CUP, { ...ON, showTournamentUpsell: false }, false],
])('after %j at the table %j, with the settings %j, offers are shown: %s', (result, table, switches, isDue) =>
  expect(areOffersDue(stateAfter([result], table), switches)).toBe(isDue),
);

test('a player who goes on to the next round is offered nothing else', () => {
  const state = stateAfter([{ resultType: WIN }], CUP);
  const through = { ...state.gameTable.gameResult, ...qualified(true) };
  const gameTable = { ...state.gameTable, gameResult: through } as GameTableState;
  expect(areOffersDue({ gameTable }, ON)).toBe(false);
  expect(matchResult({ ...state, gameTable }).tournament?.isQualified).toBe(true);
});

test.each<[result: Partial<PlayerResult>, round: number, line: string | undefined]>([
  [{ resultType: WIN }, 2, 'Yay! You’ve made it to\nFinal'],
  [{ resultType: WIN, winAmount: 50 }, 3, 'Congrats! You are the winner of Cup and won grand prize of <prize>'],
  [{ resultType: LOST, winAmount: 0 }, 3, 'Unfortunately, You got eliminated. Thanks for participating'],
  [
    { resultType: AUTO_FORFEIT, winAmount: 5, position: 2 },
    3,
    'Good Job! You finished 2 in Cup and won prize\nof <prize>',
  ],
  [{ resultType: LOST, winAmount: 5 }, 2, 'Unfortunately, You got eliminated. But hey! You won <prize> Good Job!'],
  [{ resultType: TIE }, 2, "It's a tie!"],
  [{ resultType: KICKED_OUT }, 2, 'You have been disqualified for using unfair means.'],
  [{ resultType: FORFEIT }, 2, undefined],
])('the message after %j in round %i of 3 is: %s', (result, currentRoundNo, text) => {
  const line = roundResultText(result, { name: 'Cup', totalRounds: 3, currentRoundNo, nextRoundName: 'Final' });
  expect(line && line.text + (line.afterPrize === undefined ? '' : `<prize>${line.afterPrize}`)).toBe(text);
});
