import { StyleSheet, View } from 'react-native';
import { readAsOne } from '@/device/screenReader';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getFormattedDateWithTime } from '@/platform/core/utils/dates';
import { getWithdrawStatus } from '@/platform/core/utils/statuses';
import type { WithdrawalRecord } from '@/platform/features/withdrawal/withdrawalRecords';
import { Icon, type IconName } from '@/platform/ui/Icon';

type Mark = 'done' | 'active' | 'pending' | 'failed';
/** Screen readers read the name before the step's title. */
const MARKS: Record<Mark, { name: string; icon: IconName; color: string }> = {
  done: { name: 'Done', icon: 'check-circle-fill', color: THEME.success },
  active: { name: 'Started', icon: 'radio-button-fill', color: THEME.success },
  pending: { name: 'Not yet', icon: 'circle', color: THEME.faintText },
  failed: { name: 'Error', icon: 'x-circle-fill', color: THEME.danger },
};

interface Step {
  title: string;
  mark: Mark;
  time?: string;
}

/** Returns the steps of a withdrawal. `isGst`: in the GST wallet's design, where the bank's step has no time. */
export function stepsOf({ transactionStatusId, createdAt, updatedAt }: WithdrawalRecord, isGst: boolean): Step[] {
  const status = getWithdrawStatus(transactionStatusId);
  const start = { title: 'Initiated', time: createdAt };
  const bank = { title: 'Bank Processing' };
  const end = { title: status === 'Failed' ? 'Failed' : 'Successful' };
  switch (status) {
    case 'Initiated':
      return [
        { ...start, mark: 'active' },
        { ...bank, mark: 'pending' },
        { ...end, mark: 'pending' },
      ];
    case 'Failed':
      return [
        { ...start, mark: 'done' },
        // Not "done", as the bank has not paid.
        { ...bank, mark: 'active' },
        { ...end, mark: 'failed', time: updatedAt },
      ];
    case 'Successful':
      return [
        { ...start, mark: 'done' },
        { ...bank, mark: 'done' },
        { ...end, mark: 'done', time: updatedAt },
      ];
    default:
      return [
        { ...start, mark: 'done' },
        { ...bank, mark: 'active', time: isGst ? undefined : updatedAt },
        { ...end, mark: 'pending' },
      ];
  }
}

export function Timeline({ steps }: { steps: Step[] }) {
  return (
    <View style={styles.steps}>
      {steps.map(({ title, mark, time }, index) => (
        <View key={title} style={styles.step}>
          {index > 0 && <View style={[styles.line, steps[index - 1]?.mark === 'done' && styles.lineAfterDone]} />}
          <View role="img" aria-label={MARKS[mark].name} {...readAsOne} style={styles.mark}>
            <Icon name={MARKS[mark].icon} size={normalize(20)} color={MARKS[mark].color} />
          </View>
          <TXText type={fontType.BC_12} style={styles.centred}>
            {title}
          </TXText>
          {time && (
            <TXText type={fontType.BC_10} color={THEME.supportingText} style={styles.centred}>
              {getFormattedDateWithTime(time)}
            </TXText>
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row' },
  step: { alignItems: 'center', flex: 1, gap: normalize(4) },
  // Extends from the centre of the previous mark to the centre of this one.
  line: {
    borderColor: THEME.faintText,
    borderStyle: 'dashed',
    borderTopWidth: 1,
    left: '-50%',
    // Leaves a gap for the marks.
    marginHorizontal: normalize(14),
    position: 'absolute',
    right: '50%',
    top: normalize(10),
  },
  lineAfterDone: { borderColor: THEME.success, borderStyle: 'solid' },
  mark: { backgroundColor: THEME.page, borderRadius: normalize(12), paddingHorizontal: normalize(4) },
  centred: { textAlign: 'center' },
});
