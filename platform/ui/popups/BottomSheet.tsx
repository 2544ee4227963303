import { type ReactNode, use, useEffect } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { blurBehind } from '@/device/blurBehind';
import { guardPress } from '@/device/doubleTap';
import { dismissKeyboard } from '@/device/keyboard';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { CLOSE_MARGIN, CloseButton } from './CloseButton';
import { PopupWindow } from './PopupWindow';
import { usePopupTransition } from './usePopupTransition';

const OPENING_MS = 280;
const CLOSING_MS = 200;

interface Props {
  children?: ReactNode;
  /**
   * Set it to false to close the sheet with an animation. Unmounting the sheet closes it without one, except in a
   * dialog of the dialog host.
   */
  isOpen?: boolean;
  onDismiss?: () => void;
  /** Only the sheet's own buttons close it: the back key and taps on the backdrop are ignored. */
  handleBackPress?: boolean;
  /** Taps beside the sheet only close the keyboard. The back key still closes the sheet. */
  ignoresTap?: boolean;
  /** Shows the close icon above the sheet. */
  closable?: boolean;
  /** Shows the sheet in the centre, for screens in landscape. */
  landscape?: boolean;
  /** Blurs the screen below, in browsers only. */
  isBlurring?: boolean;
  /** Set the sheet's colour here, so that it extends behind the system's navigation bar. */
  style?: StyleProp<ViewStyle>;
  /** The style of the layer in which the sheet is placed. */
  customStyles?: StyleProp<ViewStyle>;
  animationIn?: 'slideInUp' | 'fadeIn';
  animationOut?: 'slideOutDown' | 'fadeOut';
}

/** A panel that slides up over a dimmed backdrop. For a title, a text and buttons, use `Sheet`. */
export function BottomSheet({
  children,
  isOpen: isRequestedOpen = true,
  onDismiss,
  handleBackPress,
  ignoresTap,
  closable,
  landscape,
  isBlurring,
  style,
  customStyles,
  animationIn = 'slideInUp',
  animationOut = 'slideOutDown',
}: Props) {
  const { isOpen, isVisible } = usePopupTransition(isRequestedOpen, CLOSING_MS);
  const { top: statusBar = 0, bottom: navigationBar = 0 } = use(SafeAreaInsetsContext) ?? {};
  const progress = useSharedValue(0);
  useEffect(() => {
    const easing = isOpen ? Easing.out(Easing.cubic) : Easing.in(Easing.quad);
    progress.set(withTiming(isOpen ? 1 : 0, { duration: isOpen ? OPENING_MS : CLOSING_MS, easing }));
  }, [isOpen, progress]);
  const isFading = isOpen ? animationIn === 'fadeIn' : animationOut === 'fadeOut';
  const fadeStyle = useAnimatedStyle(() => ({ opacity: progress.get() }));
  const sheetStyle = useAnimatedStyle(() =>
    isFading
      ? { opacity: progress.get(), transform: [{ translateY: '0%' }] }
      : { opacity: 1, transform: [{ translateY: `${(1 - progress.get()) * 100}%` }] },
  );
  if (!isVisible) return null;
  const dismiss = () => {
    if (!handleBackPress && isOpen) onDismiss?.();
  };
  return (
    <PopupWindow onLeave={dismiss} ignoresTap={ignoresTap} homeIndicatorHeight={navigationBar}>
      <Animated.View style={[styles.backdrop, isBlurring && blurBehind, fadeStyle]} />
      {/* `collapsable` keeps the native view while `pointerEvents` changes. Otherwise text fields would lose the keyboard. */}
      <View
        collapsable={false}
        style={[
          styles.layer,
          landscape ? styles.centred : { paddingTop: statusBar },
          customStyles,
          !isOpen && styles.closing,
        ]}
      >
        <Animated.View style={[styles.column, landscape && styles.landscapeColumn, sheetStyle]}>
          {closable && (
            <>
              {/* The row of the close icon covers a part of the backdrop, so a tap beside the icon must also close. */}
              <Pressable
                accessible={false}
                tabIndex={-1}
                onPress={guardPress(ignoresTap ? dismissKeyboard : dismiss)}
                style={StyleSheet.absoluteFill}
              />
              <CloseButton onPress={onDismiss} style={landscape ? styles.landscapeClose : styles.close} />
            </>
          )}
          <View style={[styles.sheet, style]}>
            {children}
            <View style={{ height: navigationBar }} />
          </View>
        </Animated.View>
      </View>
    </PopupWindow>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.modalBackdrop, pointerEvents: 'none' },
  layer: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  // A second tap on the button that has closed the sheet must not count.
  closing: { pointerEvents: 'none' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  column: { flexShrink: 1 },
  landscapeColumn: { width: normalize(360) },
  sheet: {
    borderTopLeftRadius: normalize(6),
    borderTopRightRadius: normalize(6),
    flexShrink: 1,
    overflow: 'hidden',
  },
  close: {
    alignSelf: 'flex-end',
    marginBottom: normalize(14) - CLOSE_MARGIN,
    marginRight: normalize(16) - CLOSE_MARGIN,
  },
  landscapeClose: { position: 'absolute', right: normalize(7), top: normalize(75), zIndex: 1 },
});
