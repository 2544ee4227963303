import { OpacitySurface } from '../OpacitySurface';
import { RippleSurface, type RippleSurfaceProps } from '../RippleSurface';
import { useDebounced } from './useDebounced';

interface DebouncedButtonProps extends RippleSurfaceProps {
  withRipple?: boolean;
  activeOpacity?: number;
}

/** A button that treats two quick taps as one. */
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
