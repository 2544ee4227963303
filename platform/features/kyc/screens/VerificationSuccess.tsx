/*
 * Plays a success animation for two seconds, then fades in the message from the route's params,
 * and at last navigates to `KycUpdate`. Two timers, both started on mount, drive these steps
 * without waiting for each other. `hasPlayed` is the only state: setting it removes the animation,
 * fills in the text and starts the fade.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimatedView } from '@/device/AnimatedView';
import { foregroundTimeout } from '@/device/awakeTime';
import { animations } from '@/platform/assets/animations';
import { COLORS } from '@/platform/core/identity/COLORS';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { useWhenFocused } from '@/platform/ui/useWhenFocused';

const ANIMATION_MS = 2_000;
const FADE_MS = 500;
const READING_MS = 1_000;

/** Celebrates, then returns to the KYC page. Uses timers, because an animation may never report its end. */
export function VerificationSuccess({ route }: ScreenProps<'VERIFICATION_SUCCESS'>) {
  const [hasPlayed, setPlayed] = useState(false);
  const whenFocused = useWhenFocused();
  // As an effect event, this can be called from the mount effect below without being a dependency,
  // so a new render never restarts the timers.
  const openKycPage = useEffectEvent(() => whenFocused(() => navigate('KycUpdate')));
  // Ignore the back key: the screen closes automatically.
  useScreenBackKey(() => {});
  useEffect(() => {
    const cancelFade = foregroundTimeout(() => setPlayed(true), ANIMATION_MS);
    // Counted from mount, not from the fade: 2,000 + 500 + 1,000 = 3,500 ms. The message is fully
    // opaque after about 2,500 ms, which leaves one second to read it.
    const cancelLeave = foregroundTimeout(openKycPage, ANIMATION_MS + FADE_MS + READING_MS);
    // If the screen unmounts early, neither timer may still set state or navigate.
    return () => {
      cancelFade();
      cancelLeave();
    };
  }, []);
  return (
    <View style={styles.page}>
      {!hasPlayed && <AutoPlayLottie autoPlay loop={false} source={animations.success} style={styles.animation} />}
      <AnimatedView motion={fading} style={[styles.message, { opacity: hasPlayed ? 1 : 0 }]}>
        <TXText role="status" type={fontType.BC_24} weight={FONTS.medium} color={COLORS.success} style={styles.text}>
          {hasPlayed && route.params.message}
        </TXText>
      </AnimatedView>
    </View>
  );
}

/**
 * Shares `FADE_MS` with the timer that leaves the screen, so a longer fade doesn't shorten the
 * reading time.
 */
const fading = { transitionDuration: FADE_MS, transitionProperty: 'opacity' } as const;

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: COLORS.BG, flex: 1, justifyContent: 'center' },
  animation: { height: normalize(350), width: normalize(350) },
  message: { paddingHorizontal: normalize(16), position: 'absolute' },
  text: { textAlign: 'center' },
});
