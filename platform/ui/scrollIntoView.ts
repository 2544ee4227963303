import { createContext, use, useEffect, useEffectEvent, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { onKeyboard } from '@/device/keyboard';
import { normalize } from '@/platform/core/theme/normalize';

/** Phones lay out a new line a moment after it was rendered. */
const LAYOUT_MS = 100;
/** The height of a field with its label. */
const FIELD = normalize(80);

/** Scrolls a line into view. Provided by a `Screen` with scrolling content; does nothing elsewhere. */
export const ScrollToView = createContext<(line: View) => void>(() => {});

/**
 * Keeps an error message visible: the keyboard or the footer must not cover it, neither when it appears nor while its
 * field is being edited. Doesn't scroll back after the player has moved on to another field.
 */
export function useScrollIntoView(isShown: boolean, isTyping = false) {
  const line = useRef<View>(null);
  const show = use(ScrollToView);
  const showNow = useEffectEvent(() => {
    if (isShown && line.current) show(line.current);
  });
  useEffect(() => {
    if (isShown) setTimeout(showNow, LAYOUT_MS);
  }, [isShown]);
  useEffect(() => {
    if (!isShown || !isTyping) return;
    const showSoon = () => void setTimeout(showNow, LAYOUT_MS);
    showSoon();
    return onKeyboard({ shown: showSoon });
  }, [isShown, isTyping]);
  return line;
}

/** The type of `ScrollView` lacks this method. */
type Page = ScrollView & { getInnerViewRef?: () => View | null };

/** Scrolls no further than necessary. When scrolling up, also shows the field above the line. */
export function scrollToView(page: Page | null, line: View) {
  const content = page?.getInnerViewRef?.();
  if (!content) return;
  // Without animation: in a browser, the next typed letter would stop it halfway.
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
