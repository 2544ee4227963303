import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AnimatedView, keyframes } from '@/device/AnimatedView';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MainButton } from '@/platform/ui/MainButton';
import { fadingIn } from '@/platform/ui/popups/fadingIn';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';

const text = textsOf('txnsReport');

/** Introduces the icon for reports, once per phone. Draws it again, in a circle around its place at the top right. */
export function CoachMark({ onClose }: { onClose: () => void }) {
  const { top } = useSafeAreaInsets();
  return (
    <PopupWindow onLeave={onClose}>
      <AnimatedView motion={fadingIn} style={styles.shade} />
      <View style={[styles.circle, { top: top - normalize(8) }]}>
        <View style={styles.icon}>
          <Icon name="download-simple" size={normalize(24)} />
        </View>
      </View>
      <AnimatedView motion={slidingIn} style={[styles.card, { marginTop: top + normalize(84) }]}>
        <Image aria-hidden source={{ uri: CdnImages.report }} resizeMode="contain" style={styles.picture} />
        <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold}>
          {text('coachHeader')}
        </TXText>
        <Line icon="envelope-simple">{text('downloadTxn')}</Line>
        <Line icon="file-text">{text('downloadTds')}</Line>
        <MainButton title={text('gotIt')} onPress={onClose} />
      </AnimatedView>
    </PopupWindow>
  );
}

const Line = ({ icon, children }: { icon: 'envelope-simple' | 'file-text'; children: string }) => (
  <View style={styles.line}>
    <Icon name={icon} size={normalize(20)} color={THEME.accent} />
    <TXText type={fontType.BC_14} style={styles.grow}>
      {children}
    </TXText>
  </View>
);

const slidingIn = {
  ...fadingIn,
  animationName: keyframes({
    from: { opacity: 0, transform: [{ translateY: normalize(30) }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  }),
} as const;

const styles = StyleSheet.create({
  shade: { ...StyleSheet.absoluteFill, backgroundColor: THEME.shade, pointerEvents: 'none' },
  circle: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(36),
    height: normalize(72),
    justifyContent: 'center',
    pointerEvents: 'none',
    position: 'absolute',
    right: normalize(4),
    width: normalize(72),
  },
  icon: {
    alignItems: 'center',
    backgroundColor: THEME.raised,
    borderRadius: normalize(24),
    height: normalize(48),
    justifyContent: 'center',
    width: normalize(48),
  },
  card: {
    alignItems: 'center',
    backgroundColor: THEME.sheet,
    borderColor: THEME.line,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(12),
    marginHorizontal: normalize(16),
    padding: normalize(20),
  },
  picture: { height: normalize(105), width: normalize(140) },
  line: { alignItems: 'center', alignSelf: 'stretch', flexDirection: 'row', gap: normalize(12) },
  grow: { flex: 1 },
});
