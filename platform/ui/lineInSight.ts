import { createContext, use, useEffect, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { onKeyboard } from '@/device/keyboard';
import { normalize } from '@/platform/core/theme/normalize';

/** The phone lays a new line out a moment after it was drawn. */
const LAYOUT_MS = 100;
/** As high as a field with its label. */
const FIELD = normalize(80);

/** Of the `Screen` whose content scrolls; nothing where a line always stays in sight. */
export const ScrollToLine = createContext<(line: View) => void>(() => {});

/**
 * For the reason why something is wrong: it must not lie hidden under the keyboard or the main button, neither when it
 * appears nor when the keyboard opens for its field.
 */
export function useLineInSight(isThere: boolean, isTyping = false) {
  const line = useRef<View>(null);
  const show = use(ScrollToLine);
  useEffect(() => {
    if (!isThere) return;
    let timer: ReturnType<typeof setTimeout>;
    const showSoon = () => {
      clearTimeout(timer);
      timer = setTimeout(() => line.current && show(line.current), LAYOUT_MS);
    };
    showSoon();
    const stop = isTyping ? onKeyboard({ shown: showSoon }) : undefined;
    return () => {
      clearTimeout(timer);
      stop?.();
    };
  }, [isThere, isTyping, show]);
  return line;
}

/** The library's types do not know of its content. */
type Page = ScrollView & { getInnerViewRef?: () => View | null };

/** Scrolls as far as it takes: up so far that the field above the line can be seen as well. */
export function scrollToLine(page: Page | null, line: View) {
  page?.getNativeScrollRef()?.measureInWindow((_left, top, _width, height) =>
    line.measureInWindow((_lineLeft, lineTop, _lineWidth, lineHeight) => {
      const below = Math.max(0, lineTop + lineHeight - (top + height));
      const above = lineTop < top ? top - lineTop + FIELD : 0;
      if (below === 0 && above === 0) return;
      page.getInnerViewRef?.()?.measureInWindow((_contentLeft, contentTop) => {
        page.scrollTo({ y: top - contentTop + below - above });
      });
    }),
  );
}
