import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { isClaimable, type Mission, progressOf, spokenText } from '../mission';
import { ExpiryDateInfo } from './ExpiryDateInfo';
import type { MissionCardProps } from './MissionCard';
import { MissionCta } from './MissionCta';
import { MissionProgress } from './MissionProgress';

/** The card of a rakeback mission, as those of poker are called. It emphasises the description, not the title. */
export const RakebackMissionCard = ({ mission, missionStatus, page, onMissionDetailsPress }: MissionCardProps) => (
  <View style={styles.card}>
    <LinearGradient colors={COLORS.missionGradient} style={StyleSheet.absoluteFill} />
    {/* Makes the card tappable. The card's other button is beside it, because nested buttons aren't accessible. */}
    <OpacitySurface
      aria-label={spokenText(mission.mName)}
      onPress={onMissionDetailsPress}
      style={StyleSheet.absoluteFill}
    />
    <View style={styles.head}>
      {mission.imgScr && <Image aria-hidden source={{ uri: mission.imgScr }} style={styles.icon} />}
      <View style={styles.texts}>
        <View aria-hidden>
          <TextWithLogo
            text={mission.mName}
            type={fontType.BC_12}
            weight={FONTS.medium}
            textColor={THEME.supportingText}
            logoStyle={styles.coin}
          />
        </View>
        <TextWithLogo text={mission.desc} type={fontType.BC_20} weight={FONTS.semiBold} logoStyle={styles.coin} />
      </View>
      <Icon name="caret-right" size={normalize(16)} color={THEME.text} />
    </View>
    <RakebackProgress mission={mission} />
    <View style={styles.foot}>
      <ExpiryDateInfo smaller mission={mission} missionStatus={missionStatus} customContainerStyle={styles.expiry} />
      <View style={styles.button}>
        <MissionCta size="rakeback" mission={mission} page={page} />
      </View>
    </View>
  </View>
);

function RakebackProgress({ mission }: { mission: Mission }) {
  const progress = progressOf(mission);
  if (progress === undefined) return null;
  return (
    <View style={styles.progress}>
      {mission.rtext && (
        <TXText type={fontType.BC_12} color={isClaimable(mission) ? THEME.success : THEME.supportingText}>
          {mission.rtext}
        </TXText>
      )}
      <MissionProgress isThin progress={progress} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(16),
  },
  head: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), pointerEvents: 'none' },
  icon: { height: normalize(40), width: normalize(40) },
  texts: { flex: 1 },
  coin: { height: normalize(16), marginBottom: -normalize(2), width: normalize(16) },
  progress: { gap: normalize(4), pointerEvents: 'none' },
  foot: { alignItems: 'center', flexDirection: 'row', pointerEvents: 'box-none' },
  expiry: { pointerEvents: 'none' },
  button: { marginLeft: 'auto' },
});
