import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { useToday } from '@/platform/ui/useMinute';
import { getExpiryDateSplitText } from '../expiryText';
import { MISSION_STATUS, type Mission, type MissionStatus } from '../mission';

interface Props {
  mission: Mission;
  /** The list from which the mission was opened, or in which it is shown. */
  missionStatus?: MissionStatus;
  smaller?: boolean;
  customContainerStyle?: StyleProp<ViewStyle>;
}

/** A line that says when a mission expires or was claimed. Not rendered if there is no such date. */
export function ExpiryDateInfo({ mission, missionStatus, smaller, customContainerStyle }: Props) {
  const { expired = false, expiry, txt: claimedOn } = mission;
  const today = useToday();
  const textSize = smaller ? fontType.BC_12 : fontType.BC_16;
  const isCompleted = missionStatus === MISSION_STATUS.COMPLETED;
  if (isCompleted ? !claimedOn : !expiry) return null;
  const [verb, date] = getExpiryDateSplitText(expired || missionStatus === MISSION_STATUS.EXPIRED, expiry ?? 0, today);
  return (
    <View style={[styles.line, customContainerStyle]}>
      <Icon name="clock" size={normalize(smaller ? 14 : 18)} color={isCompleted ? THEME.text : THEME.supportingText} />
      {isCompleted ? (
        <TXText type={textSize}>{claimedOn}</TXText>
      ) : (
        <TXText type={textSize} color={THEME.supportingText}>
          {verb}
          <TXText type={textSize} color={THEME.danger}>
            {date}
          </TXText>
        </TXText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ line: { alignItems: 'center', flexDirection: 'row', gap: normalize(6) } });
