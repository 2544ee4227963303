import { lazy } from 'react';
import { getAddCashGSTStack, getAppUpdateStack, getGuideStack, type StackNavigator } from '@/platform';
import { IS_FREE_APP } from './environment';
import { ROUTE_NAMES } from './ROUTE_NAMES';

const HomeScreen = lazy(() => import('@/src/lobby/HomeScreen'));
const GameTableScreen = lazy(() => import('@/src/gameTable/GameTableScreen'));

/** The screens of a signed-in user, for the app's one stack navigator. Each loads when it is first opened. */
export const allRoutes = (stack: StackNavigator) => {
  const { Screen } = stack;
  return (
    <>
      <Screen name={ROUTE_NAMES.Home} component={HomeScreen} />
      <Screen name={ROUTE_NAMES.GameTable} component={GameTableScreen} options={{ gestureEnabled: false }} />
      {!IS_FREE_APP && getAddCashGSTStack(stack)}
      {getGuideStack(stack)}
      {getAppUpdateStack(stack)}
    </>
  );
};
