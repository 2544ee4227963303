import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Path, Svg } from 'react-native-svg';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { GradientFill } from '@/platform/ui/GradientFill';
import { BackButton } from '@/platform/ui/headers/BackButton';
import { Image } from '@/platform/ui/Image';

/** The top of the screen for phone support: back button, crown and welcome. */
export function HeaderSection({ goBack }: { goBack: () => void }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.band, { paddingTop: top + normalize(8) }]}>
      <GradientFill colors={['#5B2FC4', THEME.page]} />
      <View style={styles.back}>
        <BackButton onPress={goBack} />
      </View>
      <Image source={{ uri: CdnImages.vipCrown }} style={styles.crown} />
      <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} color={THEME.notice} style={styles.title}>
        {textsOf('vipCallSupport')('welcomeMsg')}
      </TXText>
      <ExclusiveForYouRibbon />
    </View>
  );
}

const WIDTH = 152;
const HEIGHT = 20;

const ExclusiveForYouRibbon = () => (
  <View style={styles.ribbon}>
    <Svg
      aria-hidden
      width={normalize(WIDTH)}
      height={normalize(HEIGHT)}
      viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
      style={styles.outline}
    >
      <Path
        d="M.25 .25H151.75L145 10L151.75 19.75H.25L7 10Z"
        fill="none"
        stroke="#FFFFFF"
        strokeOpacity={0.5}
        strokeWidth={0.5}
      />
    </Svg>
    <TXText type={fontType.BC_10} color="#FFFFFFCC">
      EXCLUSIVELY FOR YOU
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  // Without `zIndex: 0`, phones draw the gradient behind the page.
  band: { alignItems: 'center', gap: normalize(8), paddingBottom: normalize(20), zIndex: 0 },
  back: { alignSelf: 'flex-start', paddingLeft: normalize(16) },
  crown: { height: normalize(56), marginTop: -normalize(24), width: normalize(56) },
  title: { paddingHorizontal: normalize(16), textAlign: 'center' },
  ribbon: { alignItems: 'center', height: normalize(HEIGHT), justifyContent: 'center', width: normalize(WIDTH) },
  outline: { position: 'absolute' },
});
