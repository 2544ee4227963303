import { testPlayers } from './accounts/testPlayers';
import { userSwitches } from './accounts/userSwitches';
import { affiliateRoutes } from './affiliate/affiliateRoutes';
import { settlementRoutes } from './affiliate/settlementRoutes';
import { callSupportRoutes } from './callSupport/callSupportRoutes';
import { configRoutes } from './config/configRoutes';
import type { Feature } from './Feature';
import { myGamesRoutes } from './games/myGamesRoutes';
import { pastGames } from './games/pastGames';
import { addressRoutes } from './identity/addressRoutes';
import { instantCheckRoutes } from './identity/instantCheckRoutes';
import { kycRoutes } from './identity/kycRoutes';
import { reinvestRoutes } from './ledger/reinvestRoutes';
import { welcomeMoney } from './ledger/welcomeMoney';
import { pageLinkRoutes } from './links/pageLinkRoutes';
import { contestEvents } from './lobby/contestEvents';
import { entryChecks } from './lobby/entryChecks';
import { lobbyControl } from './lobby/lobbyControl';
import { lobbyRoutes } from './lobby/lobbyRoutes';
import { searchEvents } from './lobby/searchEvents';
import { locationRoutes } from './location/locationRoutes';
import { loginRoutes } from './login/loginRoutes';
import { eventRoutes } from './logs/eventRoutes';
import { gameLogRoutes } from './logs/gameLogRoutes';
import { matchControl } from './match/matchControl';
import { tableRoutes } from './match/tableRoutes';
import { battleRoutes } from './matchmaking/battleRoutes';
import { missionRoutes } from './missions/missionRoutes';
import { pageRoutes } from './pages/pageRoutes';
import { depositControl } from './payments/depositControl';
import { depositRoutes } from './payments/depositRoutes';
import { errorRoutes } from './payments/errorRoutes';
import { paymentSdkRoutes } from './payments/paymentSdkRoutes';
import { promoRoutes } from './payments/promoRoutes';
import { savedMethodRoutes } from './payments/savedMethodRoutes';
import { policyRoutes } from './policies/policyRoutes';
import { googleRoutes } from './profile/googleRoutes';
import { profileRoutes } from './profile/profileRoutes';
import { summaryRoutes } from './profile/summaryRoutes';
import { promotionRoutes } from './promotions/promotionRoutes';
import { journeyRoutes } from './referral/journeyRoutes';
import { sessionRoutes } from './session/sessionRoutes';
import { issueRoutes } from './support/issueRoutes';
import { supportChatRoutes } from './support/supportChatRoutes';
import { taxRoutes } from './tax/taxRoutes';
import { roundEvents } from './tournament/roundEvents';
import { tournamentRoutes } from './tournament/tournamentRoutes';
import { pastTransactions } from './transactions/pastTransactions';
import { transactionRoutes } from './transactions/transactionRoutes';
import { updateRoutes } from './updates/updateRoutes';
import { videoRoutes } from './videos/videoRoutes';
import { payoutAccountRoutes } from './withdrawals/payoutAccountRoutes';
import { quoteRoutes } from './withdrawals/quoteRoutes';
import { withdrawalRoutes } from './withdrawals/withdrawalRoutes';

/** All features of the server. Routes are tried in this order. */
export const features: Feature[] = [
  // Must be first: it adds the player's kind of wallet to every response, so it has to run before any other route.
  userSwitches,
  welcomeMoney,
  testPlayers,
  pageLinkRoutes,
  eventRoutes,
  loginRoutes,
  sessionRoutes,
  locationRoutes,
  profileRoutes,
  kycRoutes,
  addressRoutes,
  instantCheckRoutes,
  googleRoutes,
  summaryRoutes,
  policyRoutes,
  issueRoutes,
  supportChatRoutes,
  myGamesRoutes,
  pastGames,
  callSupportRoutes,
  paymentSdkRoutes,
  depositRoutes,
  savedMethodRoutes,
  depositControl,
  promoRoutes,
  errorRoutes,
  payoutAccountRoutes,
  // Before `withdrawalRoutes`, whose route for a single withdrawal (`/:id`) also matches the paths of quotes.
  quoteRoutes,
  withdrawalRoutes,
  taxRoutes,
  reinvestRoutes,
  transactionRoutes,
  pastTransactions,
  promotionRoutes,
  missionRoutes,
  journeyRoutes,
  affiliateRoutes,
  settlementRoutes,
  lobbyRoutes,
  entryChecks,
  searchEvents,
  contestEvents,
  lobbyControl,
  battleRoutes,
  tournamentRoutes,
  roundEvents,
  tableRoutes,
  matchControl,
  gameLogRoutes,
  updateRoutes,
  configRoutes,
  videoRoutes,
  pageRoutes,
];
