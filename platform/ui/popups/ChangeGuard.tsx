import { useChangeCount } from '@/platform/ui/useChangeCount';
import { DoubleTapGuard } from './DoubleTapGuard';

interface Props {
  value: string;
  /** Blocks quick repeated taps for as long as they continue, not only for a moment. */
  untilPause?: boolean;
}

/**
 * Protects players from tapping something that has just changed, such as a battle's entry fee. Place it over the
 * element that shows the value: after each change it blocks taps for a moment, as they were meant for the old value.
 */
export function ChangeGuard({ value, untilPause = false }: Props) {
  const changeCount = useChangeCount(value);
  return changeCount > 0 && <DoubleTapGuard key={changeCount} untilPause={untilPause} />;
}
