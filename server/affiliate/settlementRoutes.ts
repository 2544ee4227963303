/*
 * Serves affiliates their earnings as totals, as rows by game, variant or fantasy match, and as
 * CSV files. Each request reads `affiliateEarnings`, filters the list and adds it up with `sumOf`,
 * so the figures agree wherever the same earnings are chosen. Amounts stay in paise until `rupees`
 * converts them for the response. A download takes two steps: a signed-in request stores the
 * finished CSV and returns its URL, and the report route then serves it by key.
 */
import { randomBytes } from 'node:crypto';
import type { Request } from 'express';
import type { Feature } from '../Feature';
import { refuse, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { rupees } from '../ledger/ledger';
import { type Earning, type FantasyMatch, GAME_TYPE, sumOf } from './AffiliateEarnings';
import { settlementReport, THIS_GAME, VARIANT_NAMES } from './settlementReport';

const MAX_PAGE_SIZE = 50;
/**
 * The `timeFrame` for today. Other values, or none, give the earnings of all time.
 */
const TODAY = '1';

/** Parses "1,2", the way the app sends a list. Returns undefined if the parameter is missing. */
function parseNumbers(value: unknown): number[] | undefined {
  // "1,0" becomes [1, 0]. An empty text counts as missing, which means no filter.
  return typeof value === 'string' && value ? value.split(',').map(Number) : undefined;
}

const matchesFilter = (allowed: number[] | undefined, value: number) => !allowed || allowed.includes(value);

/** Whether a time is in the requested range, in milliseconds and with both ends included. 0 means no limit. */
function isInDateRange({ query }: Request, at: number): boolean {
  // A missing or unreadable end becomes NaN and then, like 0, no limit. An end at 23:59:59.000
  // includes times up to 23:59:59.999.
  const last = Number(query.endEpoch) || Number.POSITIVE_INFINITY;
  // The last second counts in full, so that a range up to 23:59:59 covers the whole day.
  return at >= (Number(query.startEpoch) || 0) && at < last + 1_000;
}

/** What affiliates have earned: totals, earnings by game and by fantasy match, and reports to download. */
export const settlementRoutes: Feature = (world, app) => {
  const { affiliateEarnings } = world;
  const signedIn = requireSession(world);
  /** Reports as CSV, by a secret key in their URL: they are opened outside the app, without a session. */
  const reports = new Map<string, string>();
  world.control.on('addMatches', ({ userId, ...matches }) => affiliateEarnings.addMatches(userId, matches));

  app.get('/bfm/influencer/lifeTime/summary', signedIn, (_request, response) => {
    const sum = sumOf(affiliateEarnings.of(response.locals.userId));
    succeed(response, {
      followersPlayedPaidContest: sum.followers,
      followersUserCashBurnt: rupees(sum.buyIn),
      followersWinnings: rupees(sum.winnings),
      totalEarnings: rupees(sum.gross),
      tdsDeducted: rupees(sum.tds),
      netEarnings: rupees(sum.net),
    });
  });

  app.get('/bfm/influencer/allGame/summary', signedIn, (request, response) => {
    const { userId } = response.locals;
    const earnings = request.query.timeFrame === TODAY ? affiliateEarnings.today(userId) : affiliateEarnings.of(userId);
    // Builds the row from the earnings chosen above. A game without earnings gets a row of zeros
    // here, which the filter below removes.
    const gameRow = (gameType: number, gameName: string, picture: string) => {
      const { followers, net } = sumOf(earnings.filter((earning) => earning.gameType === gameType));
      const gameIcon = `${originOf(request)}/files/appImages/${picture}`;
      return { gameType, gameName, gameIcon, followersPlayedPaidGame: followers, netEarning: rupees(net) };
    };
    const gameWiseDetails = [
      gameRow(GAME_TYPE.casual, THIS_GAME, 'casual.png'),
      gameRow(GAME_TYPE.fantasy, 'Fantasy', 'fantasy.png'),
    ].filter((row) => earnings.some(({ gameType }) => gameType === row.gameType));
    succeed(response, { data: { gameWiseDetails } });
  });

  app.get('/bfm/influencer/summary', signedIn, (request, response) => {
    const { userId } = response.locals;
    if (Number(request.query.gameType) === GAME_TYPE.fantasy) {
      // Only the text "true" selects settled matches. Anything else, or nothing, gives the open
      // ones.
      const matches = affiliateEarnings.matchesOf(userId, request.query.settled === 'true');
      const offset = Math.max(0, Number(request.query.offset) || 0);
      // A missing limit or 0 means 50, and larger ones are cut to 50. With 70 matches, offset 10
      // and limit 200, the page has matches 11 to 60, while `numberOfMatches` is still 70.
      const limit = Math.min(Number(request.query.limit) || MAX_PAGE_SIZE, MAX_PAGE_SIZE);
      const summary = matches.slice(offset, offset + limit).map((match) => matchRow(match, originOf(request)));
      return void succeed(response, { summary, numberOfMatches: matches.length });
    }
    const earnings = affiliateEarnings
      .of(userId)
      .filter(({ at, gameType }) => gameType === Number(request.query.gameType) && isInDateRange(request, at));
    succeed(response, gameDetails(earnings));
  });

  // Without earnings the result has no `downloadUrl`. Otherwise the CSV is written now and kept as
  // it is, so later earnings don't change a report that already has a URL.
  const createReport = (request: Request, earnings: Earning[]) => {
    if (!earnings.length) return {};
    const key = randomBytes(16).toString('hex');
    reports.set(key, settlementReport(earnings));
    return { downloadUrl: `${originOf(request)}/bfm/influencer/report/${key}.csv` };
  };

  app.get('/bfm/influencer/download/summary', signedIn, (request, response) => {
    const { gameType, gameVariant, sportId } = request.query;
    const games = parseNumbers(gameType);
    // The variants of fantasy matches are sports, and the app sends them as such.
    const variants = parseNumbers(gameVariant) ?? parseNumbers(sportId);
    // Variant numbers overlap between games: 1 is a battle in the casual game and cricket in
    // fantasy. A variant filter therefore picks a single kind only together with `gameType`.
    const earnings = affiliateEarnings
      .of(response.locals.userId)
      .filter((earning) => matchesFilter(games, earning.gameType) && matchesFilter(variants, earning.variant))
      .filter(({ at }) => isInDateRange(request, at));
    succeed(response, createReport(request, earnings));
  });

  app.get('/bfm/influencer/download/matchSpecificSummary', signedIn, (request, response) => {
    // `matchesOf` returns either settled or open matches, so both lists are joined. They hold only
    // this user's matches, so an id from another affiliate's list isn't found. An open match also
    // gets a report, with amounts of zero.
    const matches = [true, false].flatMap((isSettled) =>
      affiliateEarnings.matchesOf(response.locals.userId, isSettled),
    );
    const match = matches.find(({ id }) => id === Number(request.query.matchId));
    if (match) succeed(response, createReport(request, [match]));
    else refuse(response, { code: 404, message: 'We do not know this match.' });
  });

  // There is no `signedIn` here, so the random key in the URL is what gives access. Keys are lost
  // when the server restarts, and their URLs then answer 404.
  app.get('/bfm/influencer/report/:key.csv', (request, response) => {
    const report = reports.get(String(request.params.key));
    if (report === undefined) return void response.status(404).end();
    response.set({ 'Cache-Control': 'no-store', 'X-Content-Type-Options': 'nosniff' });
    response.attachment('settlements.csv').type('text/csv').send(report);
  });
};

function gameDetails(earnings: Earning[]) {
  const variants = [...new Set(earnings.map(({ variant }) => variant))].sort();
  const summary = variants.map((variant) => {
    const { followers, net } = sumOf(earnings.filter((earning) => earning.variant === variant));
    const variantName = VARIANT_NAMES[variant];
    return { variant, variantName, followersPlayedPaidGame: followers, netEarning: rupees(net) };
  });
  // The totals come from the earnings and not from the rows: a follower who played both battles
  // and tournaments counts in two rows, but only once here.
  const sum = sumOf(earnings);
  return {
    summary,
    followersPlayedPaidGame: sum.followers,
    followersWinAmount: rupees(sum.winnings),
    totalEarnings: rupees(sum.gross),
    tdsDeducted: rupees(sum.tds),
    influencerEarnings: rupees(sum.net),
  };
}

/**
 * `sumOf` on a single match supplies the net amount and the number of followers. A settled match
 * with two followers has entry fees of 9,800 paise, so the gross share is 980, the tax 49 and the
 * net 931, shown as 9.31.
 */
function matchRow(match: FantasyMatch, origin: string) {
  const { followers, winnings, gross, tds, net } = sumOf([match]);
  return {
    id: match.id,
    matchId: match.id,
    teamA: match.teamA,
    teamB: match.teamB,
    sportId: match.variant,
    image: `${origin}/files/appImages/fantasy.png`,
    followersPlayedPaidContest: followers,
    followersWinnings: rupees(winnings),
    totalEarnings: rupees(gross),
    tdsDeducted: rupees(tds),
    netEarnings: rupees(net),
    matchStartMillis: match.startsAt,
    matchEndMillis: match.at,
  };
}
