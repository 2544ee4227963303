import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useEffect, useId, useState } from 'react';
import { Image, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Defs, Path, RadialGradient, Rect, Stop, Svg } from 'react-native-svg';
import { onKeyboard } from '@/device/keyboard';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize, SCREEN_HEIGHT, SCREEN_WIDTH } from '@/platform/core/theme/normalize';
import { PromotionalBar } from '@/platform/ui/PromotionalBar';

/** What a tall screen has more than the one that the design was made for. */
const SPARE_HEIGHT = Math.max(0, SCREEN_HEIGHT - normalize(640));

export function useKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => onKeyboard({ shown: () => setShown(true), hidden: () => setShown(false) }), []);
  return isShown;
}

interface Props {
  children: ReactNode;
  /** The consent line below the trust markers. */
  terms: ReactNode;
  /** Keeps the logo small at the top, as while the keyboard is open. */
  isLogoSmall?: boolean;
}

/** What the three login screens have in common: the logo gives way to the keyboard, the trust markers stay below. */
export function LoginBackdrop({ children, terms, isLogoSmall = false }: Props) {
  const isKeyboardShown = useKeyboardShown();
  const insets = useSafeAreaInsets();
  const { promotionalBarConfig } = TorvexPlatform.getLoginConfig();
  const isSmall = isLogoSmall || isKeyboardShown;
  return (
    <LinearGradient colors={GRADIENTS.loginScreenBg} style={styles.screen}>
      <Glow hasSparks={!isSmall} />
      <KeyboardAvoidingView behavior="padding" style={[styles.screen, { paddingTop: insets.top }]}>
        {isSmall && <Logo isSmall />}
        <ScrollView
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.column}
        >
          <View style={styles.form}>
            {!isSmall && <Logo />}
            {children}
          </View>
          <View style={[styles.bottom, { paddingBottom: insets.bottom + normalize(12) }]}>
            <PromotionalBar itemData={promotionalBarConfig} />
            {terms}
          </View>
        </ScrollView>
      </KeyboardAvoidingView>
    </LinearGradient>
  );
}

function Logo({ isSmall = false }: { isSmall?: boolean }) {
  const { logo, logoWidth, topLogoWidth, logoAspectRatio } = TorvexPlatform.getLoginConfig();
  if (!logo) return null;
  const width = normalize(isSmall ? topLogoWidth : logoWidth);
  return (
    <Image
      source={logo}
      accessibilityLabel={TorvexPlatform.getAppName()}
      resizeMode="contain"
      style={[isSmall ? styles.smallLogo : styles.logo, { width, height: width / logoAspectRatio }]}
    />
  );
}

/** Across in per cent of the width, down and radius in design units. */
const SPARKS = [
  [30, 40, 5, '#C4B5FD', 0.6],
  [84, 62, 6, '#FFFFFF', 0.6],
  [12, 84, 9, '#FFE27A', 0.9],
  [90, 142, 10, '#FFE27A', 0.85],
  [18, 156, 5, '#FFFFFF', 0.5],
] as const;

const sparkAt = (x: number, y: number, r: number) => {
  const q = r * 0.16;
  return `M${x} ${y - r}Q${x + q} ${y - q} ${x + r} ${y}Q${x + q} ${y + q} ${x} ${y + r}Q${x - q} ${y + q} ${x - r} ${y}Q${x - q} ${y - q} ${x} ${y - r}Z`;
};

/** Light behind the logo, so that the screen does not end in plain dark. */
function Glow({ hasSparks }: { hasSparks: boolean }) {
  const id = useId();
  return (
    <Svg style={styles.glow} width="100%" height={normalize(340)} aria-hidden>
      <Defs>
        <RadialGradient id={id} cx="50%" cy="36%" r="62%">
          <Stop offset="0" stopColor="#8B5CF6" stopOpacity={0.55} />
          <Stop offset="0.55" stopColor="#6530B6" stopOpacity={0.22} />
          <Stop offset="1" stopColor="#311055" stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
      {hasSparks &&
        SPARKS.map(([x, y, radius, color, opacity]) => (
          <Path
            key={`${x} ${y}`}
            d={sparkAt((x * SCREEN_WIDTH) / 100, normalize(y), normalize(radius))}
            fill={color}
            opacity={opacity}
          />
        ))}
    </Svg>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  glow: { position: 'absolute', top: 0 },
  column: { flexGrow: 1, justifyContent: 'space-between' },
  form: { paddingHorizontal: normalize(24) },
  logo: { alignSelf: 'center', marginBottom: normalize(14), marginTop: normalize(40) + SPARE_HEIGHT * 0.35 },
  smallLogo: { alignSelf: 'center', marginTop: normalize(12) },
  bottom: { gap: normalize(12), paddingHorizontal: normalize(16), paddingTop: normalize(20) },
});
