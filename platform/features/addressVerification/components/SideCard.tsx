/*
 * Draws a tappable card for one side of the voter ID, with a numbered caption below it. The parent
 * holds all the state: the picture, the wording and the colours are derived from the props on each
 * render, and taps are reported through `onPress`. The card goes from a blurred example to a
 * preview of the chosen file, or to a file icon if that file is not an image. A spinner takes the
 * place of the camera icon while the file is being prepared.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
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
import type { Side } from '../useVoterUpload';

const text = textsOf('addressVerification');

interface Props {
  /**
   * Also serves as a key of the `addressVerification` texts, for the caption and the accessibility
   * label.
   */
  side: Side;
  /**
   * Missing until a file has been chosen for this side. Its presence switches the wording from
   * "upload" to "reupload".
   */
  file?: DocumentDetails;
  /** Whether this side is to be uploaded next. */
  isNext: boolean;
  /** Whether the chosen file is still being scaled down. */
  isPreparing: boolean;
  onPress: () => void;
}

/** One side of the voter ID on the upload screen: an example at first, then the chosen file. A tap chooses a file. */
export function SideCard({ side, file, isNext, isPreparing, onPress }: Props) {
  const isFront = side === 'front';
  const example = isFront ? CdnImages.voterBlurredFront : CdnImages.voterBlurredBack;
  // Falsy without a file, so that the example is shown. A file of type `application/pdf` gives
  // true and gets the icon, while `image/jpeg` gives false and is previewed from its `uri`.
  const hasNoPreview = file && !file.type.includes('image');
  const color = isNext ? THEME.text : THEME.supportingText;
  const action = text(file ? 'reupload' : 'upload');
  return (
    <View style={styles.side}>
      <OpacitySurface
        aria-label={`${action}: ${text(side)}`}
        onPress={onPress}
        style={[styles.card, isNext && styles.next]}
      >
        {hasNoPreview ? (
          <View style={styles.fileIcon}>
            <Icon name="file-text" size={normalize(40)} color={THEME.supportingText} />
          </View>
        ) : (
          <Image source={{ uri: file?.uri ?? example }} aria-hidden resizeMode="cover" style={styles.picture} />
        )}
        <View style={[styles.pill, hasNoPreview && styles.pillBelowIcon]}>
          {isPreparing ? (
            <ActivityIndicator size="small" color={THEME.onWhite.text} />
          ) : (
            <MoreIcon name="camera" size={normalize(16)} color={THEME.onWhite.text} />
          )}
          <TXText type={fontType.BC_12} weight={FONTS.medium} color={THEME.onWhite.text}>
            {action}
          </TXText>
        </View>
      </OpacitySurface>
      <View style={styles.caption}>
        <View style={[styles.number, { borderColor: color }]}>
          <TXText type={fontType.BC_10} weight={FONTS.semiBold} color={color}>
            {isFront ? '1' : '2'}
          </TXText>
        </View>
        <TXText type={fontType.BC_12} color={color}>
          {text(side)}
        </TXText>
      </View>
    </View>
  );
}

/**
 * The pill has an absolute position without an offset, so the card's centring puts it in the
 * middle; `pillBelowIcon` moves it to the bottom edge to make room for the file icon. `next`
 * changes the border's colour but not its width, so the layout doesn't shift.
 */
const styles = StyleSheet.create({
  side: { flex: 1, gap: normalize(8) },
  card: {
    alignItems: 'center',
    aspectRatio: 140 / 96,
    backgroundColor: THEME.raised,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(12),
    borderWidth: 1.5,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  next: { borderColor: THEME.text },
  picture: { ...StyleSheet.absoluteFill, height: '100%', opacity: 0.7, width: '100%' },
  pill: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(4),
    height: normalize(28),
    paddingHorizontal: normalize(10),
    position: 'absolute',
  },
  fileIcon: { bottom: '42%', position: 'absolute' },
  pillBelowIcon: { bottom: normalize(8) },
  caption: { alignItems: 'center', flexDirection: 'row', gap: normalize(6), justifyContent: 'center' },
  number: {
    alignItems: 'center',
    borderRadius: normalize(9),
    borderWidth: 1,
    height: normalize(18),
    justifyContent: 'center',
    width: normalize(18),
  },
});
