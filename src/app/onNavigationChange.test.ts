import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { store } from '@/src/core/store';
import { onNavigationChange } from './onNavigationChange';

let mockRoute = 'Lobby';
jest.mock('@/platform', () => ({ ...jest.requireActual('@/platform'), currentRoute: () => mockRoute }));
jest.mock('./deepLinks/getNavRouteFromLink', () => ({ pathOfRoute: () => '' }));

test.each(['AppUpdate', 'immediateinappupdate'])(
  'a dialog for joining a battle closes when the screen "%s" opens',
  (route) => {
    const openDialog = () => store.getState().modal.name;
    mockRoute = 'Lobby';
    onNavigationChange();
    updateDialogAction('CONTEST_CONFIRMATION', { battleId: 101, source: '' });
    onNavigationChange();
    expect(openDialog()).toBe('CONTEST_CONFIRMATION');
    mockRoute = route;
    onNavigationChange();
    expect(openDialog()).toBe('NONE');
  },
);
