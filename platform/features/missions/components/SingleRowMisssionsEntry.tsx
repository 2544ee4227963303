import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { labelShadow } from '@/platform/core/theme/labelShadow';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { GradientFill } from '@/platform/ui/GradientFill';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { isClaimable, type Mission, type MissionPage, progressOf } from '../mission';
import { useMissionClaim } from '../useMissionClaim';
import { MissionIcon } from './MissionIcon';
import { MissionProgress } from './MissionProgress';

export interface MissionEntryProps {
  mission: Mission;
  page: MissionPage;
  openMissionDetails: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A mission in a single row. Pressing it opens the details; a separate button claims the reward right away. */
export function SingleRowMisssionsEntry({ mission, page, openMissionDetails, style }: MissionEntryProps) {
  const progress = progressOf(mission);
  const canClaim = isClaimable(mission);
  return (
    <View style={[styles.row, style]}>
      <LinearGradient colors={COLORS.missionGradient} style={styles.fill} />
      {canClaim && <ClaimButton mission={mission} page={page} />}
      <OpacitySurface onPress={openMissionDetails} style={styles.mission}>
        {!canClaim && <MissionIcon mission={mission} size={normalize(20)} />}
        {progress !== undefined && (
          <View style={styles.progress}>
            <TXText type={fontType.BC_10}>{mission.prgTxt}</TXText>
            <MissionProgress progress={progress} />
          </View>
        )}
        <TextWithLogo
          text={mission.mName}
          type={fontType.BC_12}
          weight={FONTS.medium}
          numberOfLines={1}
          textStyle={styles.name}
          logoStyle={styles.coin}
        />
      </OpacitySurface>
    </View>
  );
}

function ClaimButton({ mission, page }: Pick<MissionEntryProps, 'mission' | 'page'>) {
  const { isBusy, claim } = useMissionClaim(mission, page);
  return (
    <OpacitySurface aria-busy={isBusy} onPress={isBusy ? undefined : () => void claim()} style={styles.claim}>
      <MissionIcon mission={mission} size={normalize(20)} />
      <View style={styles.label}>
        <GradientFill colors={THEME.mainAction} />
        <TXText type={fontType.BC_12} weight={FONTS.medium} style={[labelShadow, isBusy && styles.hidden]}>
          {languagesJson.getValue('missions', 'claimNow')}
        </TXText>
        {isBusy && <ActivityIndicator size="small" color={THEME.text} style={StyleSheet.absoluteFill} />}
      </View>
    </OpacitySurface>
  );
}

/** At least 48, so that the row is easy to tap on small screens too. */
export const MISSION_ROW_HEIGHT = Math.max(normalize(48), 48);

const styles = StyleSheet.create({
  row: {
    borderColor: THEME.line,
    borderRadius: normalize(12),
    borderWidth: 1,
    flexDirection: 'row',
    minHeight: MISSION_ROW_HEIGHT,
    overflow: 'hidden',
  },
  fill: StyleSheet.absoluteFill,
  mission: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: normalize(8),
    paddingHorizontal: normalize(12),
  },
  progress: { gap: normalize(2), minWidth: normalize(48) },
  name: { flex: 1 },
  coin: { height: normalize(14), marginBottom: -normalize(2), width: normalize(14) },
  claim: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), paddingLeft: normalize(12) },
  label: {
    borderRadius: normalize(8),
    overflow: 'hidden',
    paddingHorizontal: normalize(10),
    paddingVertical: normalize(6),
  },
  // Hidden but not removed, so that the button keeps its size.
  hidden: { opacity: 0 },
});
