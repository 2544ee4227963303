import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { PullToRefresh } from '@/device/PullToRefresh';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { VerifyDuplicateUser } from '@/platform/features/missions/components/VerifyDuplicateUser';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { noBrowserSwipe } from '@/platform/ui/useHorizontalSwipe';
import { getMyEarnings, type ReferralActivities } from '../calls';
import { activityLists } from '../components/activityLists';
import { EarningsZeroState } from '../components/EarningsZeroState';
import { FiveWaysToShareModal } from '../components/FiveWaysToShareModal';
import { HowToEarnCard } from '../components/HowToEarnCard';
import { LoaderComponent } from '../components/LoaderComponent';
import { Retry } from '../components/Retry';
import { earningsOpened } from '../events';
import { referralConfig } from '../rewardRules';
import { useOnScreenReturn, useReferralRecord } from '../useReferralRecord';

/** What the player has earned and can still earn with referrals. `isShown`: this tab is in front. */
export function MyEarnings({ isShown }: { isShown: boolean }) {
  const { record, hasGstWallet, isFailed, isRefreshing, reload, refresh, loadQuietly } =
    useReferralRecord(getMyEarnings);
  const [isWaysToReferOpen, setWaysToReferOpen] = useState(false);
  const isFocused = useIsFocused();
  // The sheet with the ways to refer belongs to this tab, so it closes when another tab or screen is opened.
  if (isWaysToReferOpen && !(isShown && isFocused)) setWaysToReferOpen(false);
  useEffect(earningsOpened, []);
  useOnScreenReturn(loadQuietly);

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
      <SectionList
        // Remounted when the wallet changes: its texts depend on the wallet, but the compiler memoises them.
        key={String(hasGstWallet)}
        sections={activityLists(record)}
        renderItem={({ item }) => item}
        renderSectionHeader={({ section }) => (
          <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} style={styles.heading}>
            {section.title}
          </TXText>
        )}
        stickySectionHeadersEnabled={false}
        ItemSeparatorComponent={Gap}
        // Each card of a friend has its own animation, so only those near the screen are rendered.
        windowSize={5}
        ListHeaderComponent={<Summary activities={record} onHowToEarn={() => setWaysToReferOpen(true)} />}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
        style={noBrowserSwipe}
        contentContainerStyle={styles.content}
      />
      {isWaysToReferOpen && <FiveWaysToShareModal onClose={() => setWaysToReferOpen(false)} />}
    </>
  );
}

function Summary({ activities, onHowToEarn }: { activities: ReferralActivities; onHowToEarn: () => void }) {
  const { pndRwrd: pendingReward, actvRefCnt: activeReferrals = 0, myActv: ownJourney } = activities;
  const hasRunningJourney = activeReferrals > 0 || ownJourney !== undefined;
  return hasRunningJourney ? (
    <HowToEarnCard pendingReward={pendingReward} activeReferrals={activeReferrals} onPress={onHowToEarn} />
  ) : (
    <EarningsZeroState maxWinAmount={referralConfig().maxWin} />
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  content: { padding: normalize(16), paddingTop: normalize(4) },
  heading: { marginBottom: normalize(12), marginTop: normalize(20) },
  gap: { height: normalize(12) },
});
