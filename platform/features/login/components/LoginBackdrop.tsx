import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AnimatedView, keyframes, useReducedMotion } from '@/device/AnimatedView';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { GRADIENTS } from '@/platform/core/theme/GRADIENTS';
import { normalize, SCREEN_HEIGHT } from '@/platform/core/theme/normalize';
import { Image } from '@/platform/ui/Image';
import { PromotionalBar } from '@/platform/ui/PromotionalBar';
import { useKeyboardShown } from '@/platform/ui/useKeyboardShown';
import { LoginGlow } from './LoginGlow';

/** How much taller the screen is than the one in the design, which is 640 high. */
const SPARE_HEIGHT = Math.max(0, SCREEN_HEIGHT - normalize(640));

interface Props {
  children: ReactNode;
  /** The consent line below the trust badges (`PromotionalBar`). */
  terms: ReactNode;
  /** Keeps the logo small at the top, as it is while the keyboard is open. */
  isLogoSmall?: boolean;
}

/** The layout of the login screens: the logo shrinks for the keyboard, and the trust badges stay at the bottom. */
export function LoginBackdrop({ children, terms, isLogoSmall = false }: Props) {
  const isKeyboardShown = useKeyboardShown();
  const insets = useSafeAreaInsets();
  const { promotionalBarConfig } = TorvexPlatform.getLoginConfig();
  const isSmall = isLogoSmall || isKeyboardShown;
  return (
    <LinearGradient colors={GRADIENTS.loginScreenBg} style={styles.screen}>
      <LoginGlow hasSparks={!isSmall} />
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
          <View style={[styles.bottom, { paddingBottom: insets.bottom + normalize(14) }]}>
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
  const isStill = useReducedMotion() || isSmall;
  if (!logo) return null;
  const width = normalize(isSmall ? topLogoWidth : logoWidth);
  return (
    <AnimatedView motion={isStill ? undefined : FLOATING} style={isSmall ? styles.smallLogo : styles.logo}>
      <Image
        source={logo}
        accessibilityLabel={TorvexPlatform.getAppName()}
        resizeMode="contain"
        style={{ width, height: width / logoAspectRatio }}
      />
    </AnimatedView>
  );
}

const FLOATING = {
  animationDirection: 'alternate',
  animationDuration: 2_200,
  animationIterationCount: 'infinite',
  animationName: keyframes({
    from: { transform: [{ translateY: 0 }] },
    to: { transform: [{ translateY: -normalize(6) }] },
  }),
  animationTimingFunction: 'ease-in-out',
} as const;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  column: { flexGrow: 1, justifyContent: 'space-between' },
  form: { paddingHorizontal: normalize(24) },
  logo: { alignSelf: 'center', marginBottom: normalize(10), marginTop: normalize(20) + SPARE_HEIGHT * 0.5 },
  smallLogo: { alignSelf: 'center', marginTop: normalize(12) },
  bottom: { gap: normalize(8), paddingHorizontal: normalize(16), paddingTop: normalize(10) },
});
