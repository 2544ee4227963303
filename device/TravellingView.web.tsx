import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { TravellingViewProps } from './TravellingView.types';
import { WebBox } from './WebBox';

/**
 * The browser moves it beside the app's own work. It is told so directly: keyframes in a style would become a rule of
 * the page, and each new rule makes the browser look at all elements again.
 */
export function TravellingView({ journey, onArrival, style, ...rest }: TravellingViewProps) {
  const view = useRef<HTMLElement>(null);
  const arrive = useEffectEvent(() => onArrival?.());
  useLayoutEffect(() => {
    const element = view.current;
    if (!journey || !element) return;
    const frames = journey.stops.map(({ at, x, y, opacity }) => ({
      offset: at,
      transform: `translate(${x}px, ${y}px)`,
      ...(opacity !== undefined && { opacity }),
    }));
    const animation = element.animate(frames, journey.durationMs);
    animation.onfinish = () => arrive();
    return () => animation.cancel();
  }, [journey]);
  return <WebBox {...rest} ref={view} style={style} />;
}
