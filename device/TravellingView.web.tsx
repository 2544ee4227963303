import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TravellingViewProps } from './TravellingView.types';
import { WebBox } from './WebBox';

/**
 * Moves its content along several points, such as a pawn from cell to cell. It uses the browser's `animate()`, because
 * keyframes in a style would become a CSS rule, and each new rule makes the browser check all elements again.
 */
export function TravellingView({ journey, onArrival, style, ...rest }: TravellingViewProps) {
  const view = useRef<HTMLElement>(null);
  const arrive = useEffectEvent(() => onArrival?.());
  useLayoutEffect(() => {
    const element = view.current;
    if (!journey || !element) return;
    const frames = journey.stops.map(({ progress, x, y, opacity }) => ({
      offset: progress,
      transform: `translate(${x}px, ${y}px)`,
      ...(opacity !== undefined && { opacity }),
    }));
    const animation = element.animate(frames, journey.durationMs);
    animation.onfinish = () => arrive();
    return () => animation.cancel();
  }, [journey]);
  return <WebBox {...rest} ref={view} style={style} />;
}
