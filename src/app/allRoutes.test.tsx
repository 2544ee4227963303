import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { navigate, type StackNavigator } from '@/platform';
import { navigationRef } from '@/src/core/navigation';
import { allRoutes } from './allRoutes';

/** Opens and closes the app's screens like the real navigator, but doesn't render them. */
function Navigator({ children }: { children: ReactNode }) {
  const { NavigationContent } = useNavigationBuilder(StackRouter, { children });
  return <NavigationContent>{null}</NavigationContent>;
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
