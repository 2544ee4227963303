import { createContext, use, useEffect, useEffectEvent, useRef } from 'react';
import type { ScrollView, View } from 'react-native';
import { onKeyboard } from '@/device/keyboard';
import { normalize } from '@/platform/core/theme/normalize';

/** Phones lay out a new view a moment after it was rendered. */
const LAYOUT_DELAY_MS = 100;
/** The height of a field with its label. */
const FIELD_HEIGHT = normalize(80);

/** A function that scrolls a view into sight. `Screen` provides it for its content; elsewhere it does nothing. */
export const ScrollToViewContext = createContext<(view: View) => void>(() => {});

/**
 * Keeps an error message visible: scrolls to it when it appears, when its field gets the focus (`isTyping`), and when
 * the keyboard opens meanwhile. Returns the ref for the message's view.
 */
export function useScrollIntoView(isShown: boolean, isTyping = false) {
  const message = useRef<View>(null);
  const scrollTo = use(ScrollToViewContext);
  const scrollNow = useEffectEvent(() => {
    if (isShown && message.current) scrollTo(message.current);
  });
  useEffect(() => {
    if (isShown) setTimeout(scrollNow, LAYOUT_DELAY_MS);
  }, [isShown]);
  useEffect(() => {
    if (!isShown || !isTyping) return;
    const scrollAfterLayout = () => void setTimeout(scrollNow, LAYOUT_DELAY_MS);
    scrollAfterLayout();
    return onKeyboard({ shown: scrollAfterLayout });
  }, [isShown, isTyping]);
  return message;
}

/** The type of `ScrollView` lacks this method. */
type ScrollViewWithContent = ScrollView & { getInnerViewRef?: () => View | null };

/** Scrolls no further than necessary. When scrolling up to an error message, also shows the field above it. */
export function scrollToView(scrollView: ScrollViewWithContent | null, view: View) {
  const content = scrollView?.getInnerViewRef?.();
  if (!content) return;
  // Without animation: in a browser, the next typed letter would stop it halfway.
  const scrollTo = (y: number) => scrollView?.scrollTo({ y, animated: false });
  view.measureLayout(content, (_left, viewTop, _width, viewHeight) =>
    scrollView?.getNativeScrollRef()?.measureInWindow((_windowLeft, windowTop, _windowWidth, visibleHeight) =>
      content.measureInWindow((_contentLeft, contentTop) => {
        // The part of the content that is visible now starts here.
        const visibleTop = windowTop - contentTop;
        const viewBottom = viewTop + viewHeight;
        if (viewBottom > visibleTop + visibleHeight) scrollTo(viewBottom - visibleHeight);
        else if (viewTop < visibleTop) scrollTo(viewTop - FIELD_HEIGHT);
      }),
    ),
  );
}
