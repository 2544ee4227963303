import { type ReactNode, use, useEffect, useEffectEvent } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { guardPress } from '@/device/doubleTap';
import { CloseButton } from './CloseButton';
import { PopupWindow } from './PopupWindow';
import { usePopupTransition } from './usePopupTransition';

/** The backdrop fades for longer than the panel slides, so that a closing panel has left before the dimming ends. */
const BACKDROP_EXTRA_MS = 300;
const BACKDROP_OPACITY = 0.6;

interface Props {
  children?: ReactNode;
  isDisplay?: boolean;
  /** How long the panel slides, in milliseconds. */
  animationDuration?: number;
  /** Called when the popup should close. It closes once the owner sets `isDisplay` to false. */
  onDone?: () => void;
  /** Where the content is shown. By default at the top. */
  alignAt?: 'center' | 'bottom';
  isShowCloseButton?: boolean;
  isAutoClose?: boolean;
  /** In milliseconds, from the end of the opening animation. */
  autoCloseTimeout?: number;
  /** Lets the panel extend behind the status bar. */
  hasNotStatusBarHeightFix?: boolean;
  /** Replaces the style of the layer that holds the content. */
  customContainerStyle?: StyleProp<ViewStyle>;
}

/** A popup that slides up over a dimmed screen, and can close automatically. New popups use `Sheet`. */
export function CustomModal({
  children,
  isDisplay = false,
  animationDuration = 1_000,
  onDone,
  alignAt,
  isShowCloseButton,
  isAutoClose,
  autoCloseTimeout = 1_500,
  hasNotStatusBarHeightFix,
  customContainerStyle = StyleSheet.absoluteFill,
}: Props) {
  const backdropDuration = animationDuration + BACKDROP_EXTRA_MS;
  const { isOpen, isVisible } = usePopupTransition(isDisplay, backdropDuration);
  const statusBarHeight = use(SafeAreaInsetsContext)?.top ?? 0;
  const panelProgress = useSharedValue(0);
  const backdropProgress = useSharedValue(0);
  useEffect(() => {
    const target = isOpen ? 1 : 0;
    panelProgress.set(withTiming(target, { duration: animationDuration, easing: Easing.out(Easing.cubic) }));
    backdropProgress.set(withTiming(target, { duration: backdropDuration }));
  }, [isOpen, animationDuration, backdropDuration, panelProgress, backdropProgress]);

  const closeAutomatically = useEffectEvent(() => onDone?.());
  useEffect(() => {
    if (!isOpen || !isAutoClose) return;
    const timer = setTimeout(closeAutomatically, animationDuration + autoCloseTimeout);
    return () => clearTimeout(timer);
  }, [isOpen, isAutoClose, animationDuration, autoCloseTimeout]);

  const paddingTop = hasNotStatusBarHeightFix ? 0 : statusBarHeight;
  const backdropStyle = useAnimatedStyle(() => ({ opacity: backdropProgress.get() * BACKDROP_OPACITY }));
  const panelStyle = useAnimatedStyle(() => ({ transform: [{ translateY: `${(1 - panelProgress.get()) * 100}%` }] }));
  if (!isVisible) return null;
  const requestClose = () => {
    if (isOpen) onDone?.();
  };
  return (
    <PopupWindow onLeave={requestClose}>
      <Animated.View style={[styles.backdrop, backdropStyle]} />
      <Animated.View style={[customContainerStyle, alignAt && styles[alignAt], { paddingTop }, panelStyle]}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={guardPress(requestClose)}
          style={StyleSheet.absoluteFill}
        />
        {isShowCloseButton && (
          <View style={styles.close}>
            <CloseButton onPress={requestClose} />
          </View>
        )}
        {children}
      </Animated.View>
    </PopupWindow>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: '#000000', pointerEvents: 'none' },
  center: { alignItems: 'center', justifyContent: 'center' },
  bottom: { alignItems: 'flex-end', justifyContent: 'flex-end' },
  close: { alignSelf: 'flex-end', marginBottom: 17, marginRight: 16 },
});
