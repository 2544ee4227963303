import { OpacitySurface } from '../OpacitySurface';
import { RippleSurface, type RippleSurfaceProps } from '../RippleSurface';
import { useDebounced } from './useDebounced';

interface DebouncedButtonProps extends RippleSurfaceProps {
  /** Shows a ripple when pressed. Otherwise the button fades. */
  withRipple?: boolean;
  activeOpacity?: number;
}

/** A button with any content. It treats several quick taps as one, so that nothing is sent or paid twice. */
export function DebouncedButton({
  onPress,
  withRipple,
  activeOpacity,
  rippleColor,
  borderless,
  ...rest
}: DebouncedButtonProps) {
  const press = useDebounced(onPress);
  if (withRipple) return <RippleSurface {...rest} rippleColor={rippleColor} borderless={borderless} onPress={press} />;
  return <OpacitySurface {...rest} activeOpacity={activeOpacity} onPress={press} />;
}
