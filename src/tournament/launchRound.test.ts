import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { sendAction } from '@/src/core/sendAction';
import { store } from '@/src/core/store';
import { launchRound } from './launchRound';
import { TOURNAMENT_ACTIONS } from './state/tournament';

const mockOpened: unknown[] = [];
jest.mock('@/platform', () => ({
  ...jest.requireActual('@/platform'),
  navigate: (_route: string, { id }: { id: string }) => mockOpened.push(id),
}));
jest.mock('@/src/core/analytics/mixpanelEvent');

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
  ['of that tournament leads to the bye', 5, 'TOURNAMENT_BYE', []],
  ['of another one leads to the other tournament', 6, 'NONE', ['6']],
])('after a bye, the card %s', (_, tournamentId, dialog, opened) => {
  const bye = { currentRound: '1', nextRound: '2', timeToStart: 60_000, tourInfo, uniqueId: 'u', notificationTime: 1 };
  sendAction(TOURNAMENT_ACTIONS.BYE_INFO, bye);
  sendAction(TOURNAMENT_ACTIONS.NOTIFICATION, { tourInfo: { ...tourInfo, tournamentId }, timeToStart: 60_000 });
  updateDialogAction('NONE');
  launchRound(true);
  expect(store.getState().modal.name).toBe(dialog);
  expect(mockOpened).toEqual(opened);
});
