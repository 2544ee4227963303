import { createContext, use, useEffect, useEffectEvent, useRef } from 'react';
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
 * appears nor while its field is typed into. Whoever goes on to another field is not taken back.
 */
export function useLineInSight(isThere: boolean, isTyping = false) {
  const line = useRef<View>(null);
  const show = use(ScrollToLine);
  const showNow = useEffectEvent(() => {
    if (isThere && line.current) show(line.current);
  });
  useEffect(() => {
    if (isThere) setTimeout(showNow, LAYOUT_MS);
  }, [isThere]);
  useEffect(() => {
    if (!isThere || !isTyping) return;
    const showSoon = () => void setTimeout(showNow, LAYOUT_MS);
    showSoon();
    return onKeyboard({ shown: showSoon });
  }, [isThere, isTyping]);
  return line;
}

/** The library's types do not know of its content. */
type Page = ScrollView & { getInnerViewRef?: () => View | null };

/** Scrolls as far as it takes: up so far that the field above the line can be seen as well. */
export function scrollToLine(page: Page | null, line: View) {
  const content = page?.getInnerViewRef?.();
  if (!content) return;
  // At once: the next letter that is typed would stop a browser on its way.
  const scrollTo = (y: number) => page?.scrollTo({ y, animated: false });
  line.measureLayout(content, (_left, lineTop, _width, lineHeight) =>
    page?.getNativeScrollRef()?.measureInWindow((_pageLeft, pageTop, _pageWidth, pageHeight) =>
      content.measureInWindow((_contentLeft, contentTop) => {
        const top = pageTop - contentTop;
        const lineEnd = lineTop + lineHeight;
        if (lineEnd > top + pageHeight) scrollTo(lineEnd - pageHeight);
        else if (lineTop < top) scrollTo(lineTop - FIELD);
      }),
    ),
  );
}
