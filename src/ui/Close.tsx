import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { normalize } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from './Image';
import { ProgressRing } from './ProgressRing';
import { Text } from './Text';
import { TouchableView, type TouchableViewProps } from './TouchableView';
import { COLORS } from './theme/COLORS';
import { DEFAULT_LOBBY_THEME } from './theme/DEFAULT_LOBBY_THEME';

interface CloseProps extends Omit<TouchableViewProps, 'style' | 'children'> {
  /** Whether the button is in the parent's corner, over its content. Otherwise it is part of the layout. */
  isAbsolute?: boolean;
  isLeft?: boolean;
  /** How many seconds the button counts down before it can be tapped. */
  cancellationDelay?: number;
  /** With `isAbsolute`: shown beside the ring during the countdown. */
  cancelText?: string;
  /** Shows a spinner instead, and ignores taps. */
  isLoading?: boolean;
}

/** The cross that closes a screen. During a search, it first counts down until the search can be cancelled. */
export function Close({
  isAbsolute = true,
  isLeft = false,
  cancellationDelay = 0,
  cancelText,
  isLoading = false,
  ...touch
}: CloseProps) {
  const secondsLeft = useSecondsLeft(cancellationDelay);
  const isCounting = secondsLeft >= 0 && !isLoading;
  const corner = isLeft ? styles.left : styles.right;
  return (
    <>
      {isCounting && cancelText && (
        <Text fontSize={10} textAlign="center" style={isAbsolute && isLeft ? styles.textLeft : styles.textRight}>
          {cancelText}
        </Text>
      )}
      <TouchableView
        aria-label="Close"
        hitSlop={TOUCH_MARGIN}
        disabled={isCounting || isLoading}
        {...touch}
        style={isAbsolute ? [styles.pinned, corner] : styles.inFlow}
      >
        {isLoading ? (
          <ActivityIndicator color={COLORS.White} />
        ) : isCounting ? (
          <ProgressRing
            filled={secondsLeft / cancellationDelay}
            size={normalize(34)}
            width={normalize(2)}
            color={COLORS.White}
            trackColor={COLORS.White2}
            discColor={DEFAULT_LOBBY_THEME.match_making.background}
          >
            <Text fontSize={14} textAlign="center">
              {secondsLeft}
            </Text>
          </ProgressRing>
        ) : (
          <Image source={lobbyImages.close} width={normalize(36)} height={normalize(36)} />
        )}
      </TouchableView>
    </>
  );
}

/** Counts down once from the delay to 0, and then to -1, so that the 0 is also visible for a second. */
function useSecondsLeft(delay: number): number {
  // Undefined until the first second is over: a delay that the server sends later still starts the countdown.
  const [count, setCount] = useState<number>();
  const secondsLeft = count ?? (delay > 0 ? delay : -1);
  useEffect(() => {
    if (secondsLeft < 0) return;
    const timer = setTimeout(() => setCount(secondsLeft - 1), 1000);
    return () => clearTimeout(timer);
  }, [secondsLeft]);
  return secondsLeft;
}

const TOUCH_MARGIN = { left: 6, right: 6, top: 6, bottom: 6 };
const box = { alignItems: 'center', height: normalize(36), justifyContent: 'center', width: normalize(36) } as const;

const styles = StyleSheet.create({
  pinned: { ...box, position: 'absolute', top: normalize(16), zIndex: 1 },
  inFlow: { ...box, margin: normalize(16) },
  left: { left: normalize(16) },
  right: { right: normalize(16) },
  textLeft: { left: normalize(58), position: 'absolute', top: normalize(25) },
  textRight: { position: 'absolute', right: normalize(58), top: normalize(25) },
});
