import type { Account } from '../accounts/accounts';
import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { rupees } from '../ledger/ledger';
import { cashOf, type FinishedGame, rewardIn, winningsIn } from './FinishedGames';
import { visibleGames } from './visibleGames';

/** The filters of the list, by their number in the URL. Any other number means all games. */
const KINDS: Record<string, FinishedGame['kind']> = { 0: 'battle', 1: 'tournament' };
const MAX_PAGE_SIZE = 50;
const HISTORY_DAYS = 90;
const DAY_MS = 86_400_000;

/** The fields that are the same for all games of a kind. `sport_variant_id` is the app's `MY_GAMES_VARIANT`. */
const KIND_FIELDS = {
  battle: { picture: 'casual.png', gamemode: 'Battle', sport_variant_id: 200 },
  tournament: { picture: 'tournament.webp', gamemode: 'Tournament', sport_variant_id: 201 },
};

/** The list of games that a player has played ("My games"), in pages. */
export const myGamesRoutes: Feature = (world, app) => {
  app.get('/api/my-games/sport/:sport/variant/:variant', requireSession(world), (request, response) => {
    const { sport, variant } = request.params;
    const account = world.accounts.find(response.locals.userId) as Account;
    const size = Math.min(Math.max(Number(request.query.size) || 10, 1), MAX_PAGE_SIZE);
    // The start time of the last game on the previous page.
    const before = Number(request.query.timestamp) || Number.POSITIVE_INFINITY;
    const oldest = world.clock.now() - HISTORY_DAYS * DAY_MS;
    const kind = KINDS[String(variant)];
    const isListed = (game: FinishedGame) =>
      game.startedAt < before && game.startedAt > oldest && (!kind || game.kind === kind);
    const games = sport === 'CASUAL' ? visibleGames(world, request, response).filter(isListed) : [];
    const myGamesList = games.slice(0, size).map((game) => rowOf(game, account, originOf(request)));
    succeed(response, { myGamesList });
  });

  // The details are the deals of card games. Battles and tournaments have none.
  app.get('/api/my-games/:id/details/sport/:sport', requireSession(world), (_request, response) => {
    succeed(response, { gameDetails: [] });
  });
};

/**
 * Returns a game as the list shows it. In field names, "ec" is extra cash, "vod" discount credits, and "Key" the label
 * of an amount. With the GST wallet, the app ignores `bonus…` and `ec…`. The entry fee includes all balances, as in the
 * transaction history; the winnings leave out credits, which the app shows separately.
 */
function rowOf(
  { id, kind, tableId, name, startedAt, hasWon, fee, prize }: FinishedGame,
  account: Account,
  origin: string,
) {
  const { picture, ...mode } = KIND_FIELDS[kind];
  const isClassic = !account.walletSwitch;
  const paid = cashOf(fee) + fee.instantCash + rewardIn(fee);
  const won = winningsIn(prize, account);
  return {
    id,
    img: `${origin}/files/appImages/${picture}`,
    title1: 'Zave',
    title2: name,
    gametype: name,
    ...mode,
    table_id: tableId,
    starttime: startedAt,
    // The prize of a lower place, or half of a shared one, can be less than the entry fee.
    haswon: hasWon && (won >= paid || rewardIn(prize) > 0),
    newWallet: !isClassic,
    totalbuyin: rupees(paid),
    totalwinnings: rupees(won),
    netwinnings: rupees(won - paid),
    bonusused: rupees(rewardIn(fee)),
    bonuswon: rupees(rewardIn(prize)),
    ecused: rupees(fee.instantCash),
    ecwon: rupees(prize.instantCash),
    vodUsed: isClassic ? 0 : rupees(rewardIn(fee)),
    vodWon: isClassic ? 0 : rupees(rewardIn(prize)),
    gameWinningsKey: 'Winnings',
    buyinKey: 'Entry fee',
    discountedBuyinKey: 'Entry fee',
  };
}
