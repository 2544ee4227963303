import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { MISSION_STATUS, type MissionStatus } from '../mission';
import { statusTitle } from '../missionTexts';

interface Props {
  selectedTab: MissionStatus;
  onPress: (status: MissionStatus) => void;
}

/** The missions screen's tabs: active, completed and expired missions. */
export const StatusTabs = ({ selectedTab, onPress }: Props) => (
  <View role="tablist" style={styles.row}>
    {Object.values(MISSION_STATUS).map((status) => {
      const isShown = status === selectedTab;
      return (
        <OpacitySurface
          key={status}
          role="tab"
          aria-selected={isShown}
          onPress={isShown ? undefined : () => onPress(status)}
          style={styles.touch}
        >
          <View style={[styles.tab, isShown && styles.shown]}>
            <TXText
              type={fontType.BC_12}
              weight={isShown ? FONTS.semiBold : FONTS.regular}
              color={isShown ? THEME.onWhite.text : THEME.text}
            >
              {statusTitle(status)}
            </TXText>
          </View>
        </OpacitySurface>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: normalize(8) },
  touch: { justifyContent: 'center', minHeight: 48 },
  tab: {
    borderColor: THEME.faintText,
    borderRadius: normalize(16),
    borderWidth: 1,
    paddingHorizontal: normalize(16),
    paddingVertical: normalize(6),
  },
  shown: { backgroundColor: COLORS.white, borderColor: COLORS.white },
});
