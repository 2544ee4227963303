import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useScrollIntoView } from '@/platform/ui/scrollIntoView';

/** Scrolls its content into view as soon as `shouldScroll` is true. */
export function ScrollIntoView({ shouldScroll, children }: { shouldScroll: boolean; children: ReactNode }) {
  return <View ref={useScrollIntoView(shouldScroll)}>{children}</View>;
}
