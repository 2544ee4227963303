import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import { BATTLE_RESULT_TYPE, PLAYER_STATE } from '@/protocol/tableValues';
import { type RootState, store } from '@/src/core/store';
import type { GameTableState, PlayerResult } from '../engine/GameTableState';
import { initialGameTable } from '../engine/gameTableSlice';
import { endingOf } from './endingOf';
import { matchResult } from './matchResult';
import { roundResultText } from './roundResultText';
import { areOffersDue } from './useOffers';

const { WIN, LOST, TIE, FORFEIT, AUTO_FORFEIT, CANCELLED, KICKED_OUT } = BATTLE_RESULT_TYPE;

/** What the app knows of a match that was found from the lobby. */
const FROM_LOBBY = { battleTemplate: { templateId: '7', entryFee: 10, winningAmount: 18 } };
const CONTEST = { ...FROM_LOBBY, battleType: BATTLE_TYPE.CONTEST };

/** The first result is the user's own. Players rank in the order of the results, unless these say otherwise. */
function stateAfter(
  results: Partial<PlayerResult>[],
  table: Partial<GameTableState> = {},
  search: object = FROM_LOBBY,
) {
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
  return { ...store.getState(), gameTable, gameSearch: { gameState: search } } as RootState;
}

const TOURNAMENT = { tournamentInfo: { id: 5, name: 'Cup', prizePool: 100 } };
const OPPONENT_MISSING = { resultType: CANCELLED, gameEndSubType: 1 };
const USER_MISSING = { resultType: CANCELLED, gameEndSubType: 2 };

interface EndingCase {
  own?: Partial<PlayerResult>;
  table?: object;
  search?: object;
  areDialogsEnabled?: boolean;
}
test.each<[situation: string, ending: string, EndingCase]>([
  ['a match that still runs', 'none', {}],
  ['a win', 'resultPage', { own: { resultType: WIN } }],
  ['a cancelled match', 'resultPage', { own: { resultType: CANCELLED } }],
  ['an opponent who did not connect', 'rematch', { own: OPPONENT_MISSING }],
  ['a user who did not connect', 'ownConnectionLost', { own: USER_MISSING }],
  // With the dialogs turned off, the match still needs a way out.
  ['a missing opponent, without dialogs,', 'resultPage', { own: OPPONENT_MISSING, areDialogsEnabled: false }],
  ['a missing user, without dialogs,', 'resultPage', { own: USER_MISSING, areDialogsEnabled: false }],
  // There is no battle to search for again.
  ['a missing opponent in a match from a link', 'resultPage', { own: OPPONENT_MISSING, search: {} }],
  // Its search has no cancel button.
  ['a missing opponent in a contest', 'resultPage', { own: OPPONENT_MISSING, search: CONTEST }],
  ['a missing opponent in a tournament', 'resultPage', { own: OPPONENT_MISSING, table: TOURNAMENT }],
])('%s leads to: %s', (_, ending, { own, table, search, areDialogsEnabled = true }) => {
  const dialogs = { showMatchCancelledModal: areDialogsEnabled, showGameTableNoInternetModal: areDialogsEnabled };
  expect(endingOf(stateAfter(own ? [own] : [], table, search), dialogs)).toBe(ending);
});

test.each<[situation: string, note: string | undefined, results: BATTLE_RESULT_TYPE[]]>([
  ['a win against an opponent who left', 'Opponent has left the game!', [WIN, FORFEIT]],
  ['a win against an inactive opponent', 'The opponent lost the game due to inactivity!', [WIN, AUTO_FORFEIT]],
  ['a win against an opponent who stayed', undefined, [WIN, LOST]],
  ['a defeat', undefined, [LOST, FORFEIT]],
  ['a win against two opponents, one of whom left,', undefined, [WIN, FORFEIT, LOST]],
])('the note about the opponent after %s is: %s', (_, note, results) => {
  const state = stateAfter(results.map((resultType) => ({ resultType })));
  expect(matchResult(state).opponentNote).toBe(note);
});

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
      { players },
    ),
  );
  expect(standings.map(({ name, isOwn, exitLabel }) => [name, isOwn, exitLabel])).toEqual([
    ['Asha', false, ''],
    ['', false, 'FORFEITED'],
    ['', true, ''],
    ['', false, 'NO LIVES LEFT'],
  ]);
  expect(isRewardFree).toBe(false);
  // The app doesn't know the prize of a battle that was not entered from the lobby, and treats it as none.
  expect(matchResult(stateAfter([{ resultType: WIN }], {}, {})).isRewardFree).toBe(true);
});

test.each([
  ['came too late for it', 'NOT THERE IN TIME', PLAYER_STATE.FORFEIT, '0', TOURNAMENT],
  ['has played it', '', PLAYER_STATE.FORFEIT, '4', TOURNAMENT],
  ['lost it before their first turn', '', PLAYER_STATE.PLAYER_READY, '0', TOURNAMENT],
  ['came too late for it, but in a battle,', '', PLAYER_STATE.FORFEIT, '0', {}],
])("the result of a tournament's match for a player who %s says: %j", (_, label, playerState, turnCount, table) => {
  const players = { 1: { playerState, servVars: { turnCount } } } as unknown as GameTableState['players'];
  const { standings } = matchResult(stateAfter([{ resultType: LOST }], { players, ...table }));
  expect(standings[0]?.exitLabel).toBe(label);
});

const ALL_ON = { useNewUpsell: true, showTournamentUpsell: true };
test.each<[situation: string, isDue: boolean, Partial<PlayerResult>, table: object, settings: typeof ALL_ON]>([
  ['a battle', true, { resultType: LOST }, {}, ALL_ON],
  ['a battle, with all offers turned off', false, { resultType: LOST }, {}, { ...ALL_ON, useNewUpsell: false }],
  ['a match that an opponent did not join', false, OPPONENT_MISSING, {}, ALL_ON],
  ['a tournament', true, { resultType: LOST }, TOURNAMENT, ALL_ON],
  [
    'a tournament, with its offers turned off',
    false,
    { resultType: LOST },
    TOURNAMENT,
    { ...ALL_ON, showTournamentUpsell: false },
  ],
])('whether other battles are offered after %s: %s', (_, isDue, own, table, settings) =>
  expect(areOffersDue(stateAfter([own], table), settings)).toBe(isDue),
);

test('a player who goes on to the next round is not offered other battles', () => {
  const state = stateAfter([{ resultType: WIN }], TOURNAMENT);
  const endTournamentInfo = { playerInfo: [{ playerId: 1, isQualifies: true, isFinalWinner: false }] };
  const gameResult = { ...state.gameTable.gameResult, endTournamentInfo };
  const gameTable = { ...state.gameTable, gameResult } as GameTableState;
  expect(areOffersDue({ gameTable }, ALL_ON)).toBe(false);
  expect(matchResult({ ...state, gameTable }).tournament?.isQualified).toBe(true);
});

// `<prize>` is where the message shows the prize.
test.each<[result: Partial<PlayerResult>, round: number, message: string | undefined]>([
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
  // The player has left the match.
  [{ resultType: FORFEIT }, 2, undefined],
])('the message after %j in round %i of 3 is: %s', (result, currentRoundNo, text) => {
  const message = roundResultText(result, { name: 'Cup', totalRounds: 3, currentRoundNo, nextRoundName: 'Final' });
  const prizeAndRest = message?.afterPrize === undefined ? '' : `<prize>${message.afterPrize}`;
  expect(message && message.text + prizeAndRest).toBe(text);
});
