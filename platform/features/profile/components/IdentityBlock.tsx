/*
 * Shows who the player is, from the profile passed in: picture, name, verification badge, contact
 * details and a button for editing. The same content is placed in one of two frames, depending on
 * whether the player is an affiliate. Nothing is loaded or stored here; editing is left to
 * `onEdit`.
 */
import { ImageBackground, StyleSheet, View } from 'react-native';
import type { ProfileState } from '@/platform/core/profile/ProfileState';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Picture } from '@/platform/ui/Picture';

const text = textsOf('profileNew');

interface Props {
  profile: ProfileState;
  /** Whether the player is an affiliate. */
  isInfluencer: boolean;
  /**
   * Called when the pencil button is pressed; the rest of the block doesn't react to taps.
   */
  onEdit: () => void;
}

/** The top of the profile: the player's picture, name and contact details. Affiliates get a coloured block. */
export function IdentityBlock({ profile, isInfluencer, onEdit }: Props) {
  const { profileImage, displayName, isKycVerified, mobileNumber, emailId } = profile;
  // Built once for both frames, so that they can't drift apart. Without a profile image, a bundled
  // avatar of the same size takes its place. Missing contact details are filtered out before
  // joining, so a player with only a mobile number sees no stray separator.
  const content = (
    <>
      {profileImage ? (
        <Image source={{ uri: profileImage }} style={styles.picture} />
      ) : (
        <Picture name="avatar-1" size={PICTURE_SIZE} />
      )}
      <View style={styles.details}>
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} numberOfLines={1}>
          {displayName}
        </TXText>
        {isKycVerified && (
          <View style={styles.badge}>
            <Icon name="check-circle-fill" size={normalize(14)} color={THEME.success} />
            <TXText type={fontType.BC_12} color={THEME.success}>
              {text('kycVerified')}
            </TXText>
          </View>
        )}
        <TXText type={fontType.BC_12} color={THEME.supportingText}>
          {[mobileNumber, emailId].filter(Boolean).join(' | ')}
        </TXText>
        {isInfluencer && (
          <View style={styles.influencer}>
            <Icon name="crown-fill" size={normalize(14)} color={COLORS.influencer_user_border} />
            <TXText type={fontType.BC_10}>{text('powerInfluencer')}</TXText>
          </View>
        )}
      </View>
      <OpacitySurface aria-label="Edit name" onPress={onEdit} style={styles.edit}>
        <MoreIcon name="pencil-simple" size={normalize(16)} />
      </OpacitySurface>
    </>
  );
  // `coloured` must come after `block` in the array, because the later style wins and has to
  // replace the background colour.
  return isInfluencer ? (
    <ImageBackground source={{ uri: CdnImages.profilePatternBg }} style={[styles.block, styles.coloured]}>
      {content}
    </ImageBackground>
  ) : (
    <View style={styles.block}>{content}</View>
  );
}

/**
 * Must stand above `styles`, which reads it as soon as the module loads. The component above can
 * use it too, since its body runs only when it is rendered. Half of it is the radius that makes
 * the picture a circle.
 */
const PICTURE_SIZE = normalize(72);
/**
 * `overflow` clips the background pattern to the rounded corners. `details` takes the width left
 * between the picture and the button, so a long name is cut off instead of pushing the button out.
 * `alignSelf` keeps the affiliate badge as narrow as its content. The edit button is a circle too,
 * as its radius of 24 is half of its 48.
 */
const styles = StyleSheet.create({
  block: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    flexDirection: 'row',
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(16),
  },
  coloured: {
    backgroundColor: COLORS.influencer_user_bg,
    borderColor: COLORS.influencer_user_border,
    borderWidth: 1,
  },
  picture: { borderRadius: PICTURE_SIZE / 2, height: PICTURE_SIZE, width: PICTURE_SIZE },
  details: { flex: 1, gap: normalize(4) },
  badge: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  influencer: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    backgroundColor: THEME.shade,
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(4),
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(4),
  },
  edit: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: 24,
    height: 48,
    justifyContent: 'center',
    width: 48,
  },
});
