import { useChangeCount } from '@/platform/ui/useChangeCount';
import { DoubleTapGuard } from './DoubleTapGuard';

/** Lies over what tells the value. Once another one has come, a finger on its way still means what stood there before. */
export function ChangeGuard({ value }: { value: string }) {
  const changes = useChangeCount(value);
  return changes > 0 && <DoubleTapGuard key={changes} isBrief />;
}
