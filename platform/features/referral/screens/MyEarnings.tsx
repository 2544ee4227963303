import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { VerifyDuplicateUser } from '@/platform/features/missions/components/VerifyDuplicateUser';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { getMyEarnings, type ReferralActivities } from '../calls';
import { CompletedActivty, FriendsActivity, MyActivity } from '../components/activityLists';
import { CommonFlatList } from '../components/CommonFlatList';
import { EarningsZeroState } from '../components/EarningsZeroState';
import { FiveWaysToShareModal } from '../components/FiveWaysToShareModal';
import { HowToEarnCard } from '../components/HowToEarnCard';
import { LoaderComponent } from '../components/LoaderComponent';
import { Retry } from '../components/Retry';
import { earningsOpened } from '../events';
import { referralConfig } from '../rewardRules';
import { useOnReturn, useReferralRecord } from '../useReferralRecord';

/** What the player has earned and can still earn with referrals. `isShown`: this tab is in front. */
export function MyEarnings({ isShown }: { isShown: boolean }) {
  const { record, hasGstWallet, isFailed, isRefreshing, reload, refresh, loadQuietly } =
    useReferralRecord(getMyEarnings);
  const [isWaysToReferOpen, setWaysToReferOpen] = useState(false);
  const isFocused = useIsFocused();
  // The sheet with the ways to refer belongs to this tab, so it closes when another tab or screen is opened.
  if (isWaysToReferOpen && !(isShown && isFocused)) setWaysToReferOpen(false);
  useEffect(earningsOpened, []);
  useOnReturn(loadQuietly);

  if (isFailed) return <Retry onPress={reload} />;
  if (!record) return <LoaderComponent />;
  // The account may be a duplicate, so its earnings are hidden until the identity check is complete.
  if (record.blocked && record.showKyc) {
    return (
      <VerifyDuplicateUser
        message={languagesJson.getValue('duplicateUser', 'myEarning')}
        bText={languagesJson.getValue('profileNew', 'verifyKyc')}
      />
    );
  }
  return (
    <>
      <CommonFlatList
        // Remounted when the wallet changes: its texts depend on the wallet, but the compiler memoises them.
        key={String(hasGstWallet)}
        refreshing={isRefreshing}
        onRefresh={refresh}
        footer={<Journeys activities={record} onHowToEarn={() => setWaysToReferOpen(true)} />}
      />
      {isWaysToReferOpen && <FiveWaysToShareModal onClose={() => setWaysToReferOpen(false)} />}
    </>
  );
}

function Journeys({ activities, onHowToEarn }: { activities: ReferralActivities; onHowToEarn: () => void }) {
  const {
    pndRwrd: pendingReward,
    actvRefCnt: activeReferrals = 0,
    myActv: ownJourney,
    frndAct,
    cmpltdAct,
  } = activities;
  const hasRunningJourney = activeReferrals > 0 || ownJourney !== undefined;
  return (
    <>
      {hasRunningJourney ? (
        <HowToEarnCard pendingReward={pendingReward} activeReferrals={activeReferrals} onPress={onHowToEarn} />
      ) : (
        <EarningsZeroState maxWinAmount={referralConfig().maxWin} />
      )}
      {ownJourney && <MyActivity myActivity={ownJourney} />}
      <FriendsActivity friendsActivity={frndAct} />
      <CompletedActivty completedActivity={cmpltdAct} />
    </>
  );
}
