/*
 * Adds a toggle and an optional action button to one way of referring friends. The collapsed flag
 * is the only state: it decides whether the explanation is mounted, and also the label, the arrow
 * and what screen readers are told. The refer type selects both the action button and the pictures
 * and text of the explanation. Sharing itself is left to the parent through onSharePressed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SHARE_TYPE } from '@/platform/core/constants';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getBrandName } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { LinearGradientButton } from '@/platform/ui/buttons/LinearGradientButton';
import { type CdnImage, CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { playFantasyPressed } from '../events';
import { REFER_TYPE, type ReferType } from '../methodsToRefer';
import type { ShareMedium } from '../shareReferralDetails';

const text = textsOf('newReferral');

interface Props {
  /** The number shown next to this way to refer, for analytics. */
  option: number;
  /**
   * Decides which button and which explanation appear. A type other than YOUTUBE or SHARE_TEAM
   * gets just the toggle.
   */
  referType: ReferType;
  /**
   * Called here with the YouTube medium only. The team button reports an event instead of using
   * this callback.
   */
  onSharePressed: (medium: ShareMedium) => void;
}

/** A way to refer friends that needs an explanation, which is collapsed at first. */
export function ExpandDetailsSection({ option, referType, onSharePressed }: Props) {
  // Each section has its own flag, so opening one does not close another. A first tap turns
  // 'know_more' with a right arrow into 'close' with an up arrow, and a second tap turns it back.
  const [collapsed, setCollapsed] = useState(true);
  return (
    <View style={styles.section}>
      {!collapsed && <Explanation referType={referType} />}
      <View style={styles.row}>
        <OpacitySurface aria-expanded={!collapsed} onPress={() => setCollapsed(!collapsed)} style={styles.more}>
          <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.accent}>
            {text(collapsed ? 'know_more' : 'close')}
          </TXText>
          <Icon name={collapsed ? 'caret-right' : 'caret-up'} size={normalize(12)} color={THEME.accent} />
        </OpacitySurface>
        {referType === REFER_TYPE.YOUTUBE && (
          <OpacitySurface aria-label="Youtube" onPress={() => onSharePressed(SHARE_TYPE.YOUTUBE)} style={styles.touch}>
            <Image source={{ uri: CdnImages.youtubeShare }} resizeMode="contain" style={styles.video} />
          </OpacitySurface>
        )}
        {/* Only the fantasy sports app shows this button. A tap is tracked, but opens nothing. */}
        {referType === REFER_TYPE.SHARE_TEAM && (
          <LinearGradientButton
            colors={[COLORS.green23, COLORS.green24]}
            text={text('playfantasycta')}
            containerStyle={styles.fantasy}
            onPress={() => playFantasyPressed(option, referType)}
          />
        )}
      </View>
    </View>
  );
}

/**
 * The two allowed text keys are spelled out so that a mistyped key fails type checking, and
 * pictures are restricted to known CdnImages names in the same way.
 */
type ExplanationContent = { pictures: CdnImage[]; textKey: 'youtube_detailed' | 'share_team_detailed' };
/**
 * Partial, because not every refer type needs an explanation. To explain a further type, add an
 * entry here and widen textKey if it uses a new text.
 */
const EXPLANATIONS: Partial<Record<ReferType, ExplanationContent>> = {
  YOUTUBE: { pictures: ['youtubeBottom', 'youtubeCreate'], textKey: 'youtube_detailed' },
  SHARE_TEAM: { pictures: ['shareTeam'], textKey: 'share_team_detailed' },
};

/**
 * Mounted only while the section is expanded, so its pictures are not rendered before the player
 * asks for them.
 */
function Explanation({ referType }: { referType: ReferType }) {
  const content = EXPLANATIONS[referType];
  // Covers refer types without an entry: the section can still be expanded, but nothing appears
  // above the toggle.
  if (!content) return null;
  return (
    <View style={styles.explanation}>
      <View style={styles.row}>
        {content.pictures.map((name) => (
          <Image key={name} source={{ uri: CdnImages[name] }} aria-hidden resizeMode="contain" style={styles.picture} />
        ))}
      </View>
      <TXText type={fontType.BC_12} color={THEME.supportingText}>
        {getBrandName(text(content.textKey))}
      </TXText>
    </View>
  );
}

/**
 * The pictures share the width equally through flex: the two for YOUTUBE get about half each, and
 * the single one for SHARE_TEAM gets the full row. With resizeMode "contain" they keep their
 * proportions inside that space.
 */
const styles = StyleSheet.create({
  section: { gap: normalize(8) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), justifyContent: 'space-between' },
  more: { alignItems: 'center', flexDirection: 'row', gap: normalize(4), minHeight: 48 },
  touch: { justifyContent: 'center', minHeight: 48 },
  video: { height: normalize(40), width: normalize(120) },
  fantasy: { height: normalize(40), justifyContent: 'center', width: normalize(124) },
  explanation: {
    backgroundColor: THEME.raised,
    borderRadius: normalize(12),
    gap: normalize(8),
    padding: normalize(12),
  },
  picture: { flex: 1, height: normalize(72) },
});
