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

/** Shows what friends have earned and can still earn for the player. `isShown`: this tab is in front. */
export function MyEarnings({ isShown }: { isShown: boolean }) {
  const { record, hasCredits, isFailed, isRefreshing, reload, refresh, loadQuietly } = useReferralRecord(getMyEarnings);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const isFocused = useIsFocused();
  // The sheet belongs to this tab, so it closes when another one is opened.
  if (isSheetOpen && !(isShown && isFocused)) setSheetOpen(false);
  useEffect(earningsOpened, []);
  useOnReturn(loadQuietly);

  if (isFailed) return <Retry onPress={reload} />;
  if (!record) return <LoaderComponent />;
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
        key={String(hasCredits)}
        refreshing={isRefreshing}
        onRefresh={refresh}
        footer={<Journeys activities={record} onHowToEarn={() => setSheetOpen(true)} />}
      />
      {isSheetOpen && <FiveWaysToShareModal onClose={() => setSheetOpen(false)} />}
    </>
  );
}

function Journeys({ activities, onHowToEarn }: { activities: ReferralActivities; onHowToEarn: () => void }) {
  const { pndRwrd, actvRefCnt = 0, myActv, frndAct, cmpltdAct } = activities;
  const hasJourney = actvRefCnt > 0 || myActv !== undefined;
  return (
    <>
      {hasJourney ? (
        <HowToEarnCard pendingReward={pndRwrd} activeReferrals={actvRefCnt} onPress={onHowToEarn} />
      ) : (
        <EarningsZeroState maxWinAmount={referralConfig().maxWin} />
      )}
      {myActv && <MyActivity myActivity={myActv} />}
      <FriendsActivity friendsActivity={frndAct} />
      <CompletedActivty completedActivity={cmpltdAct} />
    </>
  );
}
