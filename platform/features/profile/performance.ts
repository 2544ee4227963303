import { navigate } from '@/platform/core/navigation';
import { platformState } from '@/platform/core/store/platformState';
import { getFormattedAmount, getValidNumber, roundTo2 } from '@/platform/core/utils/amounts';
import { isFreeApp } from '@/platform/core/utils/editions';
import { isUserInfluencer } from '@/platform/core/utils/statuses';
import { openReferralBlockedModal } from '@/platform/core/utils/userMessages';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { GameTotal, GameTotals, UserSummary } from './calls';
import type { StatIconName } from './components/statIcons';
import { GAMES } from './profileTables';

export interface PerformanceStat {
  title: string;
  value: number | string;
  type?: StatIconName;
}

/** One card: statistics of one kind, and the screen with more about them. */
export interface PerformanceEntry {
  type: string;
  stats: PerformanceStat[];
  cta?: string;
  /** Explains the title. */
  info?: string;
  unclaimed?: number;
  /** The screen that a tap opens. */
  screen?: 'InviteFriends' | 'Missions';
}

export const rupeeText = (amount: unknown) => `₹${getFormattedAmount(amount)}`;

/** The free edition shows no money. */
const withMoney = (count: PerformanceStat, money: PerformanceStat) => (isFreeApp() ? [count] : [count, money]);

export function parseUserPerformanceData(summary: UserSummary): PerformanceEntry[] {
  const { Vellion, Cashback, Referrals, Mission } = summary;
  const entries: (PerformanceEntry | undefined)[] = [
    Vellion && {
      type: 'Vellion',
      stats: withMoney(
        { title: 'Followers', value: Vellion.followers, type: 'FOLLOWER' },
        { title: 'Earnings', value: rupeeText(Vellion.earning), type: 'POWER_WINNINGS' },
      ),
    },
    Cashback && {
      type: 'Rewards & Benefits Earned',
      info: languagesJson.getValue('profileNew', 'rewards'),
      stats: withMoney(
        { title: 'Promocodes Used', value: Cashback.count, type: 'COUPON' },
        { title: 'Cashback Won', value: rupeeText(Cashback.earning), type: 'CASHBACK' },
      ),
    },
    Referrals && {
      type: 'Referrals',
      cta: 'Refer Now',
      screen: 'InviteFriends',
      stats: withMoney(
        { title: 'Referrals', value: Referrals.count, type: 'REFERRAL' },
        { title: 'Earnings', value: rupeeText(Referrals.earning), type: 'WINNING' },
      ),
    },
    Mission && {
      type: 'Mission',
      cta: 'Check Missions',
      screen: 'Missions',
      unclaimed: Mission.unclaimed,
      stats: withMoney(
        { title: 'Claimed Rewards', value: Mission.claimed, type: 'REWARD' },
        { title: 'Earnings', value: rupeeText(Mission.earnings), type: 'WINNING' },
      ),
    },
  ];
  return entries.filter((entry) => entry !== undefined);
}

/** `type` is the server's name for the game. */
export const parseGamePerformanceData = (games: GameTotals): PerformanceEntry[] =>
  Object.entries(games).map(([type, { battle = 0, winning }]) => ({
    type,
    stats: [
      { title: type === GAMES.RUMMY ? 'Cash Games' : 'Battles', value: battle },
      { title: 'Winnings', value: rupeeText(winning), type: 'WINNING' },
    ],
  }));

export const parseTotalSummaryData = ({ battle, winning }: GameTotal = {}) => ({
  gamesplayed: battle,
  winning: roundTo2(getValidNumber(winning)),
});

export function openPerformance({ screen }: PerformanceEntry) {
  if (screen === 'Missions') return navigate('Missions', { page: 'MyProfile' });
  // Affiliates earn by their followers, and can't refer friends.
  const isBlocked = isUserInfluencer(platformState().profileStore.influencerStatus);
  if (isBlocked) openReferralBlockedModal();
  else navigate('InviteFriends');
}
