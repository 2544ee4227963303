/*
 * Shows one referral journey in a bottom sheet. ActivityModal loads the record through
 * useReferralRecord and shows one of three things: a retry button after a failure, a loader while
 * there is no record, or the Journey built from it. Journey splits the record into a coloured
 * result band, a card about the person, and a scrollable timeline of tasks. The reload, refresh
 * and close callbacks are handed down from the top, so Journey holds no state of its own.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { PullToRefresh } from '@/device/PullToRefresh';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize, portraitHeight } from '@/platform/core/theme/normalize';
import { fontType } from '@/platform/core/theme/TXText';
import { MainButton } from '@/platform/ui/MainButton';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { darkSheetStyle } from '@/platform/ui/popups/darkSheetStyle';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { type ActivityDetail, getActivityDetail } from '../calls';
import { isExpiredOrInvalid, ReferralStatus } from '../referralStatus';
import { resultText } from '../referralTexts';
import { useReferralRecord } from '../useReferralRecord';
import { LoaderComponent } from './LoaderComponent';
import { Retry } from './Retry';
import { TimeLineComponent } from './TimeLineComponent';
import { UserInfoCard } from './UserInfoCard';

interface Props {
  activityId: string;
  onClose: () => void;
}

/** The sheet that shows all tasks of a referral journey: the player's own one, or that of an invited friend. */
export function ActivityModal({ activityId, onClose }: Props) {
  // The loader closes over activityId, so the hook needs no knowledge of which journey it fetches.
  // Of the two ways to load again, reload serves the retry button, while refresh serves the pull
  // gesture and goes with isRefreshing.
  const { record, hasGstWallet, isFailed, isRefreshing, reload, refresh } = useReferralRecord(() =>
    getActivityDetail(activityId),
  );
  // The three conditions exclude each other. Failure is tested first, so a record that is still
  // held is hidden once isFailed is set.
  return (
    <BottomSheet closable onDismiss={onClose} style={darkSheetStyle}>
      <View style={styles.sheet}>
        {isFailed && <Retry onPress={reload} />}
        {!isFailed && !record && <LoaderComponent />}
        {!isFailed && record && (
          // Remounted when the wallet changes: its texts depend on the wallet, but the compiler memoises them.
          <Journey
            key={String(hasGstWallet)}
            detail={record}
            isRefreshing={isRefreshing}
            onRefresh={refresh}
            onClose={onClose}
          />
        )}
      </View>
    </BottomSheet>
  );
}

interface JourneyProps {
  detail: ActivityDetail;
  isRefreshing: boolean;
  onRefresh: () => void;
  onClose: () => void;
}

function Journey({ detail, isRefreshing, onRefresh, onClose }: JourneyProps) {
  // The defaults let a record without reward, activity or tasks still render: the fields read from
  // them are then undefined and the timeline is empty. They replace only undefined, not null.
  const { sts: status, self: isOwnJourney, erndRwrd: reward = {}, activity = {}, tasks = [] } = detail;
  // True only for an expired journey with a positive amount: expired with 50 gives true, expired
  // with 0 or no amount gives false, and any other status gives false whatever the amount.
  const hasEarnedBeforeExpiry = status === ReferralStatus.EXPIRED && (reward.rwrdAmnt ?? 0) > 0;
  return (
    <>
      <View
        role="heading"
        style={[styles.band, { backgroundColor: isExpiredOrInvalid(status) ? FAILURE_COLOR : SUCCESS_COLOR }]}
      >
        <TextWithLogo
          text={resultText(status, reward)}
          type={fontType.BC_14}
          weight={FONTS.semiBold}
          textStyle={styles.result}
        />
      </View>
      <UserInfoCard
        self={isOwnJourney}
        showReward={hasEarnedBeforeExpiry}
        earnReward={reward}
        activeReferral={activity}
      />
      <ScrollView
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={onRefresh} />}
        contentContainerStyle={styles.tasks}
      >
        {tasks.map((item, index) => (
          <TimeLineComponent
            key={item.id ?? index}
            item={item}
            index={index}
            data={tasks}
            isSelf={isOwnJourney}
            refereeNum={activity.display}
            refereeId={activity.cId}
            referrerId={activity.pId}
            onClose={onClose}
          />
        ))}
      </ScrollView>
      <MainButton title="Ok" onPress={onClose} style={styles.button} />
    </>
  );
}

/**
 * These constants and the styles stand below the components that use them. That works because they
 * are read during rendering, after the whole module has been evaluated.
 */
const FAILURE_COLOR = '#B4283A';
const SUCCESS_COLOR = '#0A8A4E';

/**
 * The sheet grows with its content between two limits: with a portraitHeight of 800 it is at least
 * 400 and at most 640 high.
 */
const styles = StyleSheet.create({
  sheet: { flexShrink: 1, maxHeight: portraitHeight * 0.8, minHeight: portraitHeight / 2 },
  band: { paddingHorizontal: normalize(16), paddingVertical: normalize(10) },
  result: { textAlign: 'center' },
  tasks: { padding: normalize(16) },
  button: { alignSelf: 'auto', margin: normalize(16), marginTop: normalize(8) },
});
