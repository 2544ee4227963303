import { dayOf } from '../indianTime';
import { rupees } from '../ledger/ledger';
import { type Earning, type FantasyMatch, sumOf, VARIANTS } from './AffiliateEarnings';

/** The variants of fantasy matches, by their numbers in the app. */
export const SPORTS: Record<number, string> = { 1: 'Cricket', 2: 'Football', 3: 'Kabaddi' };
export const VARIANT_NAMES: Record<number, string> = {
  [VARIANTS.battle]: 'Battles',
  [VARIANTS.tournament]: 'Tournaments',
};
/** Zave's name in everything that affiliates see. */
export const THIS_GAME = 'Casual A';
const COLUMNS = ['Date', 'Game', 'Variant', 'Followers', 'Buy-in', 'Winnings', 'Gross earnings', 'Tax', 'Net earnings'];

const amounts = ({ followers, buyIn, winnings, gross, tds, net }: ReturnType<typeof sumOf>) => [
  followers,
  ...[buyIn, winnings, gross, tds, net].map(rupees),
];

function rowOf(earning: Earning | FantasyMatch) {
  const isFantasy = 'teamA' in earning;
  const game = isFantasy ? `Fantasy ${earning.teamA} vs ${earning.teamB}` : THIS_GAME;
  const variant = (isFantasy ? SPORTS : VARIANT_NAMES)[earning.variant];
  return [dayOf(earning.at), game, variant, ...amounts(sumOf([earning]))];
}

/** Returns an affiliate's earnings as CSV for download, with the same total that the app shows. */
export function settlementReport(earnings: (Earning | FantasyMatch)[]): string {
  const total = ['Total', '', '', ...amounts(sumOf(earnings))];
  return [COLUMNS, ...earnings.map(rowOf), total].map((row) => `${row.join(',')}\r\n`).join('');
}
