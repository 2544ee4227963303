import { Asset } from 'expo-asset';
import { inBrowser } from '@/device/system';
import { preloadAddCash, wait, whenInterruptible } from '@/platform';
import { IS_FREE_APP } from '@/src/core/environment';
import { lobbyImages } from '@/src/images/lobbyImages';
import { prizeDistribution } from '@/src/images/tableImages';
import { MatchMaking } from '@/src/matchmaking/MatchMaking.lazy';
import { HOME_TABS } from './HOME_TABS';

/** Until then, the network and the processor are busy with the lobby's first responses and images. */
const START_DELAY_MS = 3_000;
/** Between two screens, so that the app can react to taps. */
const PAUSE_MS = 100;

/** The pictures of the search screen and the menu. Without a connection, browsers would leave them out. */
const PICTURES = [
  lobbyImages.matchMaking,
  prizeDistribution.trophy,
  lobbyImages.hamburgerClose,
  lobbyImages.rightArrowProfile,
  lobbyImages.rightArrowCurved,
  lobbyImages.report,
  lobbyImages.wallet,
  lobbyImages.KYC,
  lobbyImages.responsibleGaming,
  lobbyImages.missionRewards,
  lobbyImages.Offer,
  lobbyImages.refer,
  lobbyImages.FAQ,
  lobbyImages.chat,
  lobbyImages.termsNConditions,
  lobbyImages.RNG,
  lobbyImages.logout,
];

/** Each loads something that players open from Home. A battle is first, as it is the most likely. */
const LOADERS: ((() => Promise<unknown>) | undefined)[] = [
  () => import('../entry/entrySteps'),
  MatchMaking.preload,
  inBrowser ? () => Asset.loadAsync(PICTURES) : undefined,
  ...HOME_TABS.map(({ Screen }) => Screen.preload),
  () => import('@/src/tournament/detail/CasualTournamentDetail'),
  IS_FREE_APP ? undefined : preloadAddCash,
];

/** Preloads what players open next, so that it opens at once. What fails here is loaded when it is opened. */
export async function preloadScreens() {
  await wait(START_DELAY_MS);
  for (const load of LOADERS) {
    await wait(PAUSE_MS);
    // Wait while the player is in a match.
    await whenInterruptible();
    await load?.().catch(() => {});
  }
}
