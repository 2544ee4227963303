import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type DialogProps, labelShadow, normalize, SCREEN_HEIGHT, SCREEN_WIDTH, upgradeConfig } from '@/platform';
import { Close } from '@/src/ui/Close';
import { ModalView } from '@/src/ui/dialogs/ModalView';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { advertCrossed, advertPressed, advertShown } from './events';
import { openCashApp } from './openCashApp';

/** An advert from the configuration. */
export interface Advert {
  /** Where in the app it is shown, for analytics. */
  comingFrom: string;
  adHeader?: string;
  image?: string;
  title?: string;
  description?: string;
  bgGradientColor?: readonly string[];
  showButton?: boolean;
  buttonGradientColor?: readonly string[];
  buttonCtaText?: string;
  buttonCtaRedirect?: string;
  /** If set, this image replaces everything else. */
  fullBannerImage?: string;
}

/** A dialog that advertises the cash edition to players of the free edition. */
export function AdvertisementBanner({ data, onClose }: DialogProps<Advert>) {
  const { comingFrom, fullBannerImage, title, buttonCtaRedirect } = data;
  const insets = useSafeAreaInsets();
  useEffect(() => advertShown(comingFrom), [comingFrom]);
  const close = () => {
    advertCrossed(comingFrom);
    onClose();
  };
  const openLink = () => {
    advertPressed(comingFrom);
    // If the update screen opens instead of a link, this is also tracked as a tap on the cross.
    const onOpened = upgradeConfig().enableRedirection ? close : onClose;
    openCashApp(`AdModal_${comingFrom}`, buttonCtaRedirect, { onOpened });
  };
  return (
    <ModalView
      onBackdropPress={onClose}
      containerStyle={[styles.place, { paddingBottom: insets.bottom, paddingTop: insets.top }]}
    >
      <View style={[styles.frame, fullBannerImage ? styles.fullFrame : styles.drawnFrame]}>
        <TouchableView
          aria-label={title ?? 'Advertisement'}
          activeOpacity={0.9}
          onPress={openLink}
          style={styles.touch}
        >
          {fullBannerImage ? (
            <Image source={{ uri: fullBannerImage }} width="100%" height="100%" />
          ) : (
            <DrawnAdvert advert={data} />
          )}
        </TouchableView>
        <Close onPress={close} />
      </View>
    </ModalView>
  );
}

const DrawnAdvert = ({ advert }: { advert: Advert }) => (
  <Gradient colors={advert.bgGradientColor} style={styles.advert}>
    <View style={styles.tag}>
      <Text fontSize={10}>{advert.adHeader}</Text>
    </View>
    {advert.image && <Image source={{ uri: advert.image }} style={styles.picture} />}
    <Text fontSize={22} weight="semibold" textAlign="center">
      {advert.title}
    </Text>
    <Text fontSize={14} color={COLORS.White6} textAlign="center">
      {advert.description}
    </Text>
    {advert.showButton && (
      <Gradient colors={advert.buttonGradientColor} style={styles.button}>
        <Text fontSize={16} weight="semibold" style={labelShadow}>
          {advert.buttonCtaText}
        </Text>
      </Gradient>
    )}
  </Gradient>
);

interface GradientProps {
  colors: readonly string[] | null | undefined;
  style: object;
  children: ReactNode;
}

function Gradient({ colors, ...props }: GradientProps) {
  const [first = COLORS.Purple, second = first] = colors ?? [];
  return <LinearGradient colors={[first, second]} {...props} />;
}

const WIDTH = SCREEN_WIDTH - normalize(32);

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  // Shrinks if the camera and the home bar leave less space.
  frame: { borderRadius: normalize(16), flexShrink: 1, overflow: 'hidden', width: WIDTH },
  drawnFrame: { borderColor: '#7543AE', borderWidth: 1, height: SCREEN_HEIGHT - normalize(49) },
  fullFrame: { height: (WIDTH * 16) / 9, maxHeight: SCREEN_HEIGHT - normalize(49) },
  touch: { flex: 1 },
  advert: {
    alignItems: 'center',
    flex: 1,
    gap: normalize(12),
    justifyContent: 'center',
    padding: normalize(16),
  },
  tag: {
    backgroundColor: COLORS.Black3,
    borderBottomRightRadius: normalize(8),
    left: 0,
    paddingHorizontal: normalize(10),
    paddingVertical: normalize(4),
    position: 'absolute',
    top: 0,
  },
  picture: { aspectRatio: 1, flexShrink: 1, height: normalize(353), maxWidth: '100%' },
  button: {
    alignItems: 'center',
    borderRadius: normalize(14),
    height: normalize(48),
    justifyContent: 'center',
    marginTop: normalize(8),
    width: normalize(300),
  },
});
