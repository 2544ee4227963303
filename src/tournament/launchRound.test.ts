import { MessageType } from '@/protocol/lobbyValues';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { handleLobbyFrame } from '@/src/network/onLobbyFrame';
import { launchRound } from './launchRound';
import './state/roundFrames';
import { TOURNAMENT_ACTIONS } from './state/tournament';

const mockOpened: unknown[] = [];
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  navigate: (_route: string, { id }: { id: string }) => mockOpened.push(id),
}));
jest.mock('@/src/core/analytics/mixpanelEvent');
jest.mock('./isPlaying', () => ({ isPlaying: () => true }));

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
  ['of the same tournament opens the bye', 5, 'TOURNAMENT_BYE', []],
  ['of another tournament opens that tournament', 6, 'NONE', ['6']],
])('after a bye, the round card %s', (_, tournamentId, dialog, opened) => {
  const bye = { currentRound: '1', nextRound: '2', timeToStart: 60_000, tourInfo, uniqueId: 'u', notificationTime: 1 };
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, bye);
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo: { ...tourInfo, tournamentId }, timeToStart: 60_000 });
  updateDialogAction('NONE');
  launchRound(true);
  expect(store.getState().modal.name).toBe(dialog);
  expect(mockOpened).toEqual(opened);
});

test('a bye during a match shows its card with a countdown, even if the server has not sent a time', () => {
  const message = { currentRound: '1', nextRound: '2', timeToStart: 0, tourInfo };
  handleLobbyFrame({ type: MessageType.TOURNAMENT_BYE, message, uniqueMessageId: 'u' });
  expect(store.getState().tournament.tournamentRoundInfo).toMatchObject({ timeToStart: 90_000, tourInfo });
});
