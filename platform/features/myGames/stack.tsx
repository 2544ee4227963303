import { MyGamesRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { StackNavigator } from '@/platform/core/routes/StackNavigator';
import { lazyScreen } from '@/platform/ui/lazyScreen';

const MyGames = lazyScreen(async () => (await import('./MyGames')).MyGames);
const GameDetails = lazyScreen(async () => (await import('./GameDetails')).GameDetails);

/** Adds the list of played games and the details of a game to the app's navigator. */
export const getMyGamesStack = ({ Screen }: StackNavigator) => (
  <>
    <Screen name={MyGamesRoutes.MY_GAMES.mobileRoute} component={MyGames} />
    <Screen name={MyGamesRoutes.MY_GAMES_DETAILS.mobileRoute} component={GameDetails} />
  </>
);
