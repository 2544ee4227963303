import { useEffect, useEffectEvent } from 'react';
import { Text, type TextProps } from '../Text';
import { DEFAULT_LOBBY_THEME } from '../theme/DEFAULT_LOBBY_THEME';
import { useUpDownCounter } from './useUpDownCounter';

interface Props extends Pick<TextProps, 'fontSize' | 'weight' | 'style'> {
  /** In seconds: the start of a countdown, or the limit when counting up. */
  counterValue: number;
  upCounter?: boolean;
  /** Shown after the number, such as "secs". */
  endText: string;
  /** Called once, a second after the last number was shown. */
  onTimerEnd?: () => void;
  textColor?: string;
}

export function UpDownCounter({ counterValue, upCounter, endText, onTimerEnd, textColor, ...text }: Props) {
  const { count, end } = useUpDownCounter(counterValue, upCounter);
  const handleEnd = useEffectEvent(() => onTimerEnd?.());
  useEffect(() => {
    const hasEnded = end !== 0;
    if (hasEnded) handleEnd();
  }, [end]);
  return (
    <Text {...text} color={textColor ?? DEFAULT_LOBBY_THEME.lobby.cash_game.default.ends_in_timer}>
      {`${Math.max(0, count)} ${endText}`}
    </Text>
  );
}
