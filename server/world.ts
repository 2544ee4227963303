/*
 * Builds the server's in-memory state and wires its parts together. `createWorld` makes one
 * instance of each part and hands it to the constructors that need it, so parts share state by
 * holding the same object: a ledger entry posted by one is seen by the others. Construction order
 * follows these needs, with a callback where two parts need each other. A second call gives a
 * separate world that shares no instance with the first.
 */
import { Templates } from '@/server/matchmaking/Templates';
import { Accounts } from './accounts/accounts';
import { Sessions } from './accounts/sessions';
import { AffiliateEarnings } from './affiliate/AffiliateEarnings';
import { Affiliates } from './affiliate/affiliates';
import { type Clock, WorldClock } from './clock';
import { Settings } from './config/settings';
import { Control } from './control/control';
import { FinishedGames } from './games/FinishedGames';
import { Identity } from './identity/identity';
import { Ledger } from './ledger/ledger';
import { LobbySocket } from './lobby/LobbySocket';
import { Places } from './location/places';
import { Referrals } from './login/referrals';
import { SmsInbox } from './login/smsInbox';
import { Logs } from './logs/logs';
import { MailOutbox } from './mail/mailOutbox';
import { Tables } from './match/Tables';
import { Searches } from './matchmaking/Searches';
import { Missions } from './missions/Missions';
import { Orders } from './payments/orders';
import { SavedMethods } from './payments/savedMethods';
import { Journeys } from './referral/Journeys';
import { SocketHub } from './sockets/socketHub';
import { Taxes } from './tax/taxes';
import { Tournaments } from './tournament/Tournaments';
import { PayoutAccounts } from './withdrawals/payoutAccounts';
import { Withdrawals } from './withdrawals/withdrawals';

/** Everything that the server knows, in memory. Each start begins with an empty one. */
export interface World {
  clock: Clock;
  accounts: Accounts;
  sessions: Sessions;
  /**
   * `Withdrawals` keeps no balances of its own: it posts debits and refunds here, and sums this
   * history for the tax year.
   */
  ledger: Ledger;
  finishedGames: FinishedGames;
  missions: Missions;
  settings: Settings;
  places: Places;
  orders: Orders;
  savedMethods: SavedMethods;
  /**
   * The same instance goes to `Withdrawals` and `Identity`.
   */
  payouts: PayoutAccounts;
  identity: Identity;
  withdrawals: Withdrawals;
  taxes: Taxes;
  inbox: SmsInbox;
  mail: MailOutbox;
  referrals: Referrals;
  journeys: Journeys;
  affiliates: Affiliates;
  affiliateEarnings: AffiliateEarnings;
  logs: Logs;
  control: Control;
  sockets: SocketHub;
  tables: Tables;
  templates: Templates;
  lobbySocket: LobbySocket;
  searches: Searches;
  tournaments: Tournaments;
}

export function createWorld(): World {
  const clock = new WorldClock();
  const logs = new Logs(clock);
  const control = new Control();
  // `Control` is not given the clock, so this listener is the link between them. The offset is set
  // on the one clock that the other parts hold.
  control.on('moveClock', ({ offsetMs }) => clock.setOffset(offsetMs));
  const accounts = new Accounts();
  // Only an explicit false means the classic wallet. For an unknown user,
  // `find(userId)?.walletSwitch` is undefined, and undefined !== false gives true: the GST wallet.
  // The account is looked up at each call, so a later change counts.
  const hasGstWallet = (userId: number) => accounts.find(userId)?.walletSwitch !== false;
  const ledger = new Ledger(clock, hasGstWallet);
  const finishedGames = new FinishedGames(ledger);
  const settings = new Settings();
  const places = new Places(accounts);
  const payouts = new PayoutAccounts();
  const withdrawals = new Withdrawals({ clock, ledger, accounts, places, payouts });
  const sessions = new Sessions();
  const sockets = new SocketHub(control);
  const lobbySocket = new LobbySocket({ clock, sessions, sockets });
  const orders = new Orders({ clock, ledger });
  const affiliates = new Affiliates(clock);
  const referrals = new Referrals({ clock, accounts, affiliates, orders, finishedGames });
  // Holds everything except the two parts that need each other. Nothing built in here can take
  // `searches` or `tournaments` as an argument.
  const worldWithoutSearches = {
    clock,
    accounts,
    sessions,
    ledger,
    finishedGames,
    missions: new Missions({ clock, accounts, ledger, finishedGames, settings, orders, referrals, affiliates }),
    settings,
    places,
    orders,
    savedMethods: new SavedMethods(),
    payouts,
    identity: new Identity({ accounts, payouts }),
    withdrawals,
    taxes: new Taxes({ ledger, withdrawals }),
    inbox: new SmsInbox(clock),
    mail: new MailOutbox(clock),
    referrals,
    journeys: new Journeys({ clock, ledger, settings, referrals, finishedGames }),
    affiliates,
    affiliateEarnings: new AffiliateEarnings({ clock, affiliates, referrals, finishedGames }),
    logs,
    control,
    sockets,
    tables: new Tables({ clock, accounts, ledger, finishedGames }),
    templates: new Templates(clock),
    lobbySocket,
  };
  // A search must know the player's next tournament round, and a tournament the player's search: each needs the other.
  const searches = new Searches(
    worldWithoutSearches,
    (userId, sid, startsNow) => lobbySocket.isAwake(userId, sid, startsNow),
    (userId) => tournaments.nextRoundOf(userId),
  );
  // The callback above reads this constant only when it is called. If the constructor of
  // `Searches` called it, that would throw, because `tournaments` is not yet initialized there.
  // The written type spares TypeScript from inferring it through that circle.
  const tournaments: Tournaments = new Tournaments({ ...worldWithoutSearches, searches });
  // The spread copies references, so callers get the same instances that the parts hold.
  return { ...worldWithoutSearches, searches, tournaments };
}
