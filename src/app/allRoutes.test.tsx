import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { navigate, type StackNavigator } from '@/platform';
import { navigationRef, resetToScreen } from '@/src/core/navigation';
import { store } from '@/src/core/store';
import { MATCH_MAKING_ACTIONS } from '@/src/matchmaking/state/gameSearch';
import { allRoutes } from './allRoutes';
import { openHomeTab } from './openHomeTab';

jest.mock('@/device/googleSignIn', () => ({ googleSignIn: { signIn: async () => 'token' } }));

/** Opens and closes the app's screens like the real navigator, but renders only the form for the e-mail address. */
function Navigator({ children }: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, { children });
  const form = state.routes.find(({ name }) => name === 'AddEmail');
  return <NavigationContent>{form && descriptors[form.key]?.render()}</NavigationContent>;
}
const Stack = createNavigatorFactory(Navigator)() as unknown as StackNavigator;
const openScreens = () => navigationRef.getRootState()?.routes.map(({ name }) => name);

beforeEach(() =>
  render(
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>{allRoutes(Stack)}</Stack.Navigator>
    </NavigationContainer>,
  ),
);

test('a mission or tournament leads back to add cash if it was opened there, even if another one is open below', () => {
  const mission = { id: '1', mName: 'Add ₹500', serverIds: {} };
  act(() => navigate('MissionDetails', { ...mission, page: 'Missions' }));
  act(() => navigate('TournamentCardDetail', { id: '5', gameid: 1 }));
  act(() => navigate('AddCash', {}));
  const screens = openScreens();
  act(() => navigate('MissionDetails', { ...mission, page: 'AddCash' }));
  act(() => navigationRef.goBack());
  expect(openScreens()).toEqual(screens);
  act(() => navigate('TournamentCardDetail', { id: '6', gameid: 1 }));
  act(() => navigationRef.goBack());
  expect(openScreens()).toEqual(screens);
});

test('a withdrawal leads back to the list, even if the details of another one are open below', () => {
  act(() => navigate('WithdrawalDetails', { transactionId: 1 }));
  act(() => navigate('AllTransactions'));
  const screens = openScreens();
  act(() => navigate('WithdrawalDetails', { transactionId: 2 }));
  act(() => navigationRef.goBack());
  expect(openScreens()).toEqual(screens);
});

test('a link to the wallet closes the result of a match that is still open below', async () => {
  act(() => resetToScreen('GameTable', undefined));
  store.dispatch(MATCH_MAKING_ACTIONS.UPDATE_GAME_STATE({ battleURL: 'wss://table' }));
  act(() => navigate('AddCash', {}));
  await act(async () => openHomeTab('MyWallet'));
  expect(openScreens()).toEqual(['GameDetails']);
  expect(store.getState().gameSearch.gameState).toEqual({});
});

test('once an e-mail address was added from the menu, its form is closed', async () => {
  // The server accepts the address.
  const accept = ({ callback }: { callback?: (result: object) => void }) =>
    callback?.({ success: true, status: 200, body: { status: { success: true } } });
  jest.spyOn(store, 'dispatch').mockImplementation(accept as never);
  act(() => navigate('AddEmail'));
  fireEvent.press(await screen.findByText('Link Google Account'));
  await waitFor(() => expect(openScreens()).toEqual(['GameDetails', 'MyProfile']));
});
