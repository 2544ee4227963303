import {
  getAddCashGSTStack,
  getAddressVerificationStack,
  getAppUpdateStack,
  getBannerStack,
  getGuideStack,
  getKycStack,
  getMissionsStack,
  getMyGamesStack,
  getProfileStack,
  getRedeemBonusStack,
  getReferralStack,
  getResponsibleGamingStack,
  getStoryStack,
  getTdsStack,
  getTransactionsStack,
  getVellionStack,
  getVIPCallSupportStack,
  getWithdrawCashStack,
  lazyScreen,
  type StackNavigator,
} from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { GameTableScreen } from '@/src/gameTable/GameTableScreen.lazy';
import { showLastBattles } from '@/src/lobby/state/lastBattles';
import { MatchMaking } from '@/src/matchmaking/MatchMaking.lazy';
import { startSettings } from './startSettings';

/** Home: the lobby with its menu and the other tabs. Loads the settings and the battles that it shows first as well. */
export const HomeScreenDrawer = lazyScreen(
  async () => {
    const [screen] = await Promise.all([
      import('@/src/lobby/home/HomeScreenDrawer'),
      startSettings(),
      showLastBattles(),
    ]);
    return screen.default;
  },
  { isAtStart: true },
);
const TournamentTableScreen = lazyScreen(async () => (await import('@/src/gameTable/TournamentTableScreen')).default);
const CasualTournamentDetail = lazyScreen(
  async () => (await import('@/src/tournament/detail/CasualTournamentDetail')).default,
);

/** The screens for signed-in users, all in the app's only stack navigator. */
export const allRoutes = (stack: StackNavigator) => {
  const { Screen } = stack;
  return (
    <>
      <Screen name={ROUTE_NAMES.Home} component={HomeScreenDrawer} />
      <Screen name={ROUTE_NAMES.GameSearch} component={MatchMaking} options={{ gestureEnabled: false }} />
      <Screen name={ROUTE_NAMES.GameTable} component={GameTableScreen} options={{ gestureEnabled: false }} />
      <Screen
        name={ROUTE_NAMES.TournamentTable}
        component={TournamentTableScreen}
        options={{ gestureEnabled: false }}
      />
      {/* Without `getId`, the card of the next round would close add cash if another tournament has led there. */}
      <Screen
        name={ROUTE_NAMES.TournamentCardDetail}
        component={CasualTournamentDetail}
        getId={({ params }) => params.id}
      />
      {!IS_FREE_APP && getAddCashGSTStack(stack)}
      {!IS_FREE_APP && getResponsibleGamingStack(stack)}
      {!IS_FREE_APP && getWithdrawCashStack(stack)}
      {!IS_FREE_APP && getTransactionsStack(stack)}
      {!IS_FREE_APP && getTdsStack(stack)}
      {!IS_FREE_APP && getKycStack(stack)}
      {!IS_FREE_APP && getAddressVerificationStack(stack)}
      {!IS_FREE_APP && getVIPCallSupportStack(stack)}
      {!IS_FREE_APP && getVellionStack(stack)}
      {getProfileStack(stack)}
      {!IS_FREE_APP && getRedeemBonusStack(stack)}
      {getMissionsStack(stack)}
      {getBannerStack(stack)}
      {getMyGamesStack(stack)}
      {getReferralStack(stack)}
      {getStoryStack(stack)}
      {getGuideStack(stack)}
      {getAppUpdateStack(stack)}
    </>
  );
};
