import { MATCH_STATUS, MessageType } from '@/protocol/lobbyValues';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { handleLobbyFrame } from '@/src/network/onLobbyFrame';
import { launchRound } from './launchRound';
import './state/roundFrames'; // Handles the message about a bye.
import { TOURNAMENT_ACTIONS } from './state/tournament';

const mockOpenedTournaments: unknown[] = [];
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  navigate: (_route: string, { id }: { id: string }) => mockOpenedTournaments.push(id),
}));
jest.mock('@/src/core/analytics/mixpanelEvent');
let mockIsPlaying = true;
jest.mock('./isPlaying', () => ({ isPlaying: () => mockIsPlaying }));

const tourInfo = {
  gameId: 1,
  iconUrl: '',
  gameName: '',
  tournamentName: '',
  roundName: '2',
  tournamentId: 5,
  prizeAmount: 9,
};

test.each([
  ['of the same tournament opens the bye dialog', 5, 'TOURNAMENT_BYE', []],
  ['of another tournament opens the details of that one', 6, 'NONE', ['6']],
])('after a bye in tournament 5, a tap on the card of a round %s', (_, tournamentId, dialog, openedTournaments) => {
  const bye = {
    currentRound: '1',
    nextRound: '2',
    timeToStart: 60_000,
    tourInfo,
    uniqueId: 'any',
    notificationTime: Date.now(),
  };
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, bye);
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo: { ...tourInfo, tournamentId }, timeToStart: 60_000 });
  updateDialogAction('NONE');
  launchRound({ isTapped: true });
  expect(store.getState().modal.name).toBe(dialog);
  expect(mockOpenedTournaments).toEqual(openedTournaments);
});

test('after a bye during a match, the card of the next round counts down from 90 s if the server sends no time', () => {
  const notSent = 0;
  const message = { currentRound: '1', nextRound: '2', timeToStart: notSent, tourInfo };
  handleLobbyFrame({ type: MessageType.TOURNAMENT_BYE, message, uniqueMessageId: 'any' });
  expect(store.getState().tournament.tournamentRoundInfo).toMatchObject({ timeToStart: 90_000, tourInfo });
});

test('a bye does not replace the dialog that leads out of a contest without players', () => {
  mockIsPlaying = false;
  updateDialogAction('CONTEST_SEARCH_TIMEOUT', { isInstant: true });
  const message = { currentRound: '1', nextRound: '2', timeToStart: 60_000, tourInfo };
  handleLobbyFrame({ type: MessageType.TOURNAMENT_BYE, message, uniqueMessageId: 'any' });
  const { modal, tournament } = store.getState();
  expect([modal.name, tournament.showFloatingInfo]).toEqual(['CONTEST_SEARCH_TIMEOUT', true]);
});

test('the table of a round does not have the settings of the last battle', () => {
  jest.useFakeTimers();
  const battleTemplate = { templateId: '7', emojisEnabled: true } as never;
  sendAction(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE, { status: MATCH_STATUS.MATCH_FOUND, battleTemplate });
  sendAction(TOURNAMENT_ACTIONS.ROUND_LAUNCH_INFO, { battleUrl: 'wss://sockets.test/table', tourInfo });
  launchRound({ isTapped: false });
  expect(store.getState().gameSearch.gameState.battleTemplate).toBeUndefined();
});
