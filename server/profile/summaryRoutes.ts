/*
 * Builds the summaries afresh for each request from games, ledger entries, orders, missions and
 * referrals, and stores nothing itself. `totalOf` takes any list of games, so overall and
 * per-variant figures are counted by the same rule. Money is added up in paise and converted to
 * rupees afterwards. Both summary routes start from `visibleGames`, so their totals cover the same
 * games for the same kind of request.
 */
import type { Account } from '../accounts/accounts';
import { sidOf } from '../accounts/sessions';
import { sumOf } from '../affiliate/AffiliateEarnings';
import type { Feature } from '../Feature';
import { type FinishedGame, winningsIn } from '../games/FinishedGames';
import { visibleGames } from '../games/visibleGames';
import { requireSession } from '../http/envelope';
import { rupees } from '../ledger/ledger';
import { BONUS_CODE, MISSION_REWARD, PROMO_BONUS, REFERRAL_REWARD } from '../ledger/reasons';

/** What a player has played and earned so far, for the profile. These responses have no envelope. */
export const summaryRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  const { affiliateEarnings, affiliates, ledger, orders, referrals } = world;

  // The account goes to `winningsIn` with every prize, because what counts as winnings can depend
  // on it. An empty list gives 0 for both figures.
  const totalOf = (userId: number, games: FinishedGame[]) => {
    const account = world.accounts.find(userId) as Account;
    const winnings = games.reduce((sum, { prize }) => sum + winningsIn(prize, account), 0);
    return { battle: games.length, winning: rupees(winnings) };
  };

  // Matches the reason exactly. Two entries of 5_000 paise, for example, give a count of 2 and 100
  // rupees; no match gives zeros.
  const earnedBy = (userId: number, rewardReason: string) => {
    const entries = ledger.history(userId).filter(({ reason }) => reason === rewardReason);
    return { count: entries.length, rupees: rupees(entries.reduce((sum, { paise }) => sum + paise, 0)) };
  };

  app.get('/api/v2/total-game-summary', signedIn, (request, response) => {
    const { userId } = response.locals;
    const games = totalOf(userId, visibleGames(world, request, response));
    const bonusCodes = earnedBy(userId, BONUS_CODE);
    // Cashback joins two sources. Promo codes are counted by paid orders, while their money comes
    // from the ledger's `PROMO_BONUS` entries.
    const promoCodes = orders.paidBy(userId).orders.filter(({ benefits }) => benefits.hasPromoCode).length;
    const missions = earnedBy(userId, MISSION_REWARD);
    // Depends on the edition in use, unlike the claimed missions, which are counted from the
    // ledger.
    const unclaimed = world.missions
      .active(userId, world.sessions.isFreeApp(sidOf(request)))
      .filter(({ state }) => state === 'claimable').length;
    const friends = referrals.invitedBy(userId, 'friend').length;
    const followers = referrals.invitedBy(userId, 'follower').length;
    // For a player who is no affiliate, the spread of `false` adds nothing, so that group is
    // absent and not zero. `Casual` and `totalSummary` are the same figures, as no other kind of
    // game is counted.
    response.json({
      userSummary: {
        ...(affiliates.isAffiliate(userId) && {
          Vellion: { followers, earning: rupees(sumOf(affiliateEarnings.of(userId)).net) },
        }),
        Cashback: {
          count: bonusCodes.count + promoCodes,
          earning: bonusCodes.rupees + earnedBy(userId, PROMO_BONUS).rupees,
        },
        Referrals: { count: friends, earning: earnedBy(userId, REFERRAL_REWARD).rupees },
        Mission: { claimed: missions.count, earnings: missions.rupees, unclaimed },
      },
      gameSummary: { Casual: games },
      totalSummary: games,
    });
  });

  app.get('/api/casualGameSummary', signedIn, (request, response) => {
    const { userId } = response.locals;
    const games = visibleGames(world, request, response);
    // Serves both to list the variants and to filter by them, so each game falls into exactly one
    // group. All tournaments share one group, whatever their name.
    const variantOf = ({ kind, name }: FinishedGame) => (kind === 'tournament' ? 'Tournaments' : `Battles of ${name}`);
    // The set leaves one entry per variant, and sorting makes the order independent of when the
    // games were played.
    const variants = [...new Set(games.map(variantOf))].sort();
    response.json({
      Casual: totalOf(userId, games),
      ...Object.fromEntries(
        variants.map((name) => [
          name,
          totalOf(
            userId,
            games.filter((game) => variantOf(game) === name),
          ),
        ]),
      ),
    });
  });

  // Games that belong to other apps.
  for (const game of ['poker', 'rummy', 'fantasy']) {
    // The empty object stands for no variants at all, in contrast to the casual summary, which has
    // its total even without games.
    app.get(`/api/${game}GameSummary`, signedIn, (_request, response) => void response.json({}));
  }
};
