import type { PointerEvent } from 'react-native';
import { inBrowser } from '@/device/system';
import { OpacitySurface, type SurfaceProps } from '../OpacitySurface';
import { useFieldLock } from './fieldLock';

/** The button that empties a field. In browsers, pressing any other button blurs the field and closes the keyboard. */
export function ClearButton({ onPress, ...rest }: SurfaceProps) {
  const { isLocked } = useFieldLock();
  return (
    <OpacitySurface
      aria-label="Clear"
      // The Tab key skips it: once pressed, the button disappears, and the focus would be lost.
      tabIndex={inBrowser ? -1 : undefined}
      onPointerDown={keepFocus}
      onPress={() => !isLocked() && onPress?.()}
      {...rest}
    />
  );
}

const keepFocus = (event: PointerEvent) => event.preventDefault();
