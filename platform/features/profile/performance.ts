import { navigate } from '@/platform/core/navigation';
import { getWalletSwitchEnable } from '@/platform/core/registry/WalletSwitchConfig';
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
  /** In a text, "#dc#" is shown as the coin of the discount credits. */
  value: number | string;
  type?: StatIconName;
}

/** A card in the profile's section "Your Performance": the totals of a game, of missions, of referrals … */
export interface PerformanceEntry {
  /** The title, or the server's name for the game. */
  type: string;
  stats: PerformanceStat[];
  cta?: string;
  /** An explanation of the title, shown in a tooltip. */
  info?: string;
  unclaimed?: number;
  /** The screen that a tap opens. */
  screen?: 'InviteFriends' | 'Missions';
}

export const rupeeText = (amount: unknown) => `₹${getFormattedAmount(amount)}`;

/** With the GST wallet, rewards are discount credits, which can't be withdrawn. */
const rewardText = (amount: unknown) =>
  getWalletSwitchEnable() ? `${getFormattedAmount(amount)} #dc#` : rupeeText(amount);

/** The free edition shows no money. */
const withMoney = (count: PerformanceStat, money: PerformanceStat) => (isFreeApp() ? [count] : [count, money]);

/** Returns the cards for everything besides playing. */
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
        { title: 'Earnings', value: rewardText(Referrals.earning), type: 'WINNING' },
      ),
    },
    Mission && {
      type: 'Mission',
      cta: 'Check Missions',
      screen: 'Missions',
      unclaimed: Mission.unclaimed,
      stats: withMoney(
        { title: 'Claimed Rewards', value: Mission.claimed, type: 'REWARD' },
        { title: 'Earnings', value: rewardText(Mission.earnings), type: 'WINNING' },
      ),
    },
  ];
  return entries.filter((entry) => entry !== undefined);
}

/** Returns a card for each game. They always show money, because the free edition doesn't have these cards. */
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
  // Affiliates invite followers instead, and can't refer friends.
  const isAffiliate = isUserInfluencer(platformState().profileStore.influencerStatus);
  if (isAffiliate) openReferralBlockedModal();
  else navigate('InviteFriends');
}
