/*
 * Draws a fixed-size circle that holds either the image at the given address or an icon. A missing
 * address and an empty string both lead to the icon.
 */
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { Image } from '@/platform/ui/Image';
import { MoreIcon } from '@/platform/ui/MoreIcon';

/** A friend's picture in a circle, or a generic icon. */
export const FriendPicture = ({ img }: { img?: string }) => (
  <View style={styles.circle}>
    {img ? (
      <Image source={{ uri: img }} aria-hidden style={styles.picture} />
    ) : (
      <MoreIcon name="users-fill" size={normalize(16)} color={THEME.supportingText} />
    )}
  </View>
);

/**
 * The circle, its radius and the picture all derive from this one size, so changing it keeps them
 * in step. Clipping the overflow is what makes the square picture round.
 */
const SIZE = normalize(32);
const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: SIZE / 2,
    height: SIZE,
    justifyContent: 'center',
    overflow: 'hidden',
    width: SIZE,
  },
  picture: { height: SIZE, width: SIZE },
});
