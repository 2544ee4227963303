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
import { contestNews } from './lobby/contestNews';
import { entryChecks } from './lobby/entryChecks';
import { lobbyControl } from './lobby/lobbyControl';
import { lobbyNews } from './lobby/lobbyNews';
import { lobbyRoutes } from './lobby/lobbyRoutes';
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
import { taxRoutes } from './tax/taxRoutes';
import { rounds } from './tournament/rounds';
import { tournamentRoutes } from './tournament/tournamentRoutes';
import { pastMovements } from './transactions/pastMovements';
import { transactionRoutes } from './transactions/transactionRoutes';
import { updateRoutes } from './updates/updateRoutes';
import { videoRoutes } from './videos/videoRoutes';
import { payoutAccountRoutes } from './withdrawals/payoutAccountRoutes';
import { quoteRoutes } from './withdrawals/quoteRoutes';
import { withdrawalRoutes } from './withdrawals/withdrawalRoutes';

export const features: Feature[] = [
  // First: what it says to a user comes before every other answer.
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
  // Before the withdrawals, which take every other word of its paths for an id.
  quoteRoutes,
  withdrawalRoutes,
  taxRoutes,
  reinvestRoutes,
  transactionRoutes,
  pastMovements,
  promotionRoutes,
  missionRoutes,
  journeyRoutes,
  affiliateRoutes,
  settlementRoutes,
  lobbyRoutes,
  entryChecks,
  lobbyNews,
  contestNews,
  lobbyControl,
  battleRoutes,
  tournamentRoutes,
  rounds,
  tableRoutes,
  matchControl,
  gameLogRoutes,
  updateRoutes,
  configRoutes,
  videoRoutes,
  pageRoutes,
];
