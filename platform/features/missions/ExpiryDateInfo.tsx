import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { getExpiryDateSplitText } from './expiryText';
import type { Mission } from './mission';

/** How long there is; nothing for a mission that does not end. */
export function ExpiryDateInfo({ mission, style }: { mission: Mission; style?: StyleProp<ViewStyle> }) {
  if (!mission.expiry) return null;
  const [lead, date] = getExpiryDateSplitText(mission.expired === true, mission.expiry);
  return (
    <View style={[styles.line, style]}>
      <Icon name="clock" size={normalize(18)} color={THEME.supportingText} />
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {lead}
        <TXText type={fontType.BC_12} color={THEME.danger}>
          {date}
        </TXText>
      </TXText>
    </View>
  );
}

const styles = StyleSheet.create({ line: { alignItems: 'center', flexDirection: 'row', gap: normalize(6) } });
