import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import { type Mission, type MissionPage, type MissionStatus, progressOf, spokenText } from '../mission';
import { getMissionDetailsTextColor, getTextKeyWithStatus } from '../missionTexts';
import { ExpiryDateInfo } from './ExpiryDateInfo';
import { MissionCta } from './MissionCta';
import { MissionIcon } from './MissionIcon';
import { MissionProgress } from './MissionProgress';

export interface MissionCardProps {
  mission: Mission;
  missionStatus: MissionStatus;
  page: MissionPage;
  onMissionDetailsPress: () => void;
}

interface Props extends MissionCardProps {
  /** The card is in the carousel of the "Earn Cash" screen, which has no room for the expiry. */
  isCarrousel?: boolean;
}

/** One mission in a list. Pressing the card opens its details; the button claims the reward or starts the mission. */
export function MissionCard({ mission, missionStatus, page, isCarrousel, onMissionDetailsPress }: Props) {
  const { cNm: category, rtext: progressText } = mission;
  const { title, subTitle } = getTextKeyWithStatus(mission, missionStatus);
  const colors = getMissionDetailsTextColor(missionStatus, mission.expired);
  const progress = progressOf(mission);
  return (
    <View style={[styles.card, isCarrousel && styles.inCarousel]}>
      <LinearGradient colors={COLORS.missionGradient} style={StyleSheet.absoluteFill} />
      {/* Makes the card tappable. The card's other button is beside it, because nested buttons aren't accessible. */}
      <OpacitySurface aria-label={spokenText(title)} onPress={onMissionDetailsPress} style={StyleSheet.absoluteFill} />
      <View style={styles.content}>
        <TXText type={fontType.BC_10} color={THEME.supportingText}>
          {category}
        </TXText>
        <View aria-hidden style={styles.title}>
          <TextWithLogo
            text={title}
            type={fontType.BC_22}
            weight={FONTS.semiBold}
            textColor={colors.title}
            logoStyle={styles.coin}
          />
        </View>
        <TextWithLogo text={subTitle} type={fontType.BC_14} textColor={colors.subTitle} logoStyle={styles.smallCoin} />
        {progress === undefined ? (
          <View style={styles.noProgress} />
        ) : (
          <View style={styles.progress}>
            <MissionProgress progress={progress} prgsText2={progressText} />
          </View>
        )}
      </View>
      <View style={styles.foot}>
        <MissionCta size="small" mission={mission} page={page} />
        {!isCarrousel && (
          <ExpiryDateInfo
            smaller
            mission={mission}
            missionStatus={missionStatus}
            customContainerStyle={styles.expiry}
          />
        )}
      </View>
      <View style={styles.icon}>
        <MissionIcon mission={mission} size={normalize(36)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    overflow: 'hidden',
    padding: normalize(16),
  },
  // All cards of a carousel are as high as the tallest, with their buttons aligned.
  inCarousel: { flexGrow: 1, justifyContent: 'space-between' },
  // Lets taps through to the surface that covers the card.
  content: { gap: normalize(4), pointerEvents: 'none' },
  title: { paddingRight: normalize(48) },
  coin: { height: normalize(20), marginBottom: -normalize(2), width: normalize(20) },
  smallCoin: { height: normalize(14), marginBottom: -normalize(2), width: normalize(14) },
  progress: { marginTop: normalize(12) },
  // Otherwise a card without a progress bar would look cut off beside the others.
  noProgress: { height: normalize(60) },
  foot: { pointerEvents: 'box-none' },
  expiry: { marginTop: normalize(16), pointerEvents: 'none' },
  icon: { pointerEvents: 'none', position: 'absolute', right: normalize(16), top: normalize(16) },
});
