import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { ExpiryDateInfo } from './ExpiryDateInfo';
import { MissionIcon } from './MissionIcon';
import { MissionProgress } from './MissionProgress';
import { plainText, progressOf } from './mission';
import type { MissionEntryProps } from './SingleRowMisssionsEntry';

/** A mission with its progress and its end. It opens the mission, where the reward is claimed. */
export function MisssionsEntry({ mission, openMissionDetails, style }: MissionEntryProps) {
  const progress = progressOf(mission);
  return (
    <OpacitySurface aria-label={plainText(mission.mName)} onPress={openMissionDetails} style={[styles.card, style]}>
      <LinearGradient colors={COLORS.missionGradient} style={styles.fill} />
      <MissionIcon mission={mission} size={normalize(32)} />
      <View style={styles.texts}>
        <TextWithLogo
          text={mission.mName}
          type={fontType.BC_14}
          weight={FONTS.medium}
          numberOfLines={1}
          logoStyle={styles.coin}
        />
        {progress !== undefined && <MissionProgress progress={progress} />}
        <ExpiryDateInfo mission={mission} />
      </View>
    </OpacitySurface>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderColor: THEME.line,
    borderRadius: normalize(12),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(12),
  },
  fill: { ...StyleSheet.absoluteFill, zIndex: -1 },
  texts: { flex: 1, gap: normalize(6) },
  coin: { height: normalize(16), marginBottom: -normalize(2), width: normalize(16) },
});
