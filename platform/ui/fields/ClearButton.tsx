import type { PointerEvent } from 'react-native';
import { OpacitySurface, type SurfaceProps } from '../OpacitySurface';

/** The button that empties a field. In browsers, pressing any other button blurs the field and closes the keyboard. */
export const ClearButton = (props: SurfaceProps) => (
  <OpacitySurface aria-label="Clear" onPointerDown={keepFocus} {...props} />
);

const keepFocus = (event: PointerEvent) => event.preventDefault();
