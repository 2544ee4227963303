import type { OpenPhoneFrame } from './phoneFrame.types';

// A window at least this wide shows the phone on a backdrop; a narrower one is taken for a phone itself. The app grows
// no wider than that (window.ts).
const WIDE_WINDOW = 481;
const PHONE = { width: 412, height: 892, border: 10, margin: 8 };
/** The app is drawn for 360 x 640. A window that is lower for its width shows it smaller, never cut off. */
const LOWEST_SHAPE = 640 / 360;

type Shape = 'phone' | 'low' | 'wide';

function windowShape(): Shape {
  if (window.innerWidth >= WIDE_WINDOW) return 'wide';
  return window.innerHeight < Math.floor(window.innerWidth * LOWEST_SHAPE) ? 'low' : 'phone';
}

export const openPhoneFrame: OpenPhoneFrame = () => {
  const isInFrame = window.parent !== window;
  if (isInFrame) {
    followAppAddress();
    return false;
  }
  // Sizes are measured once at the start, so a window that changes its kind starts again, or a phone its width.
  const shape = windowShape();
  const { clientWidth: width } = document.documentElement;
  window.addEventListener('resize', () => {
    const now = windowShape();
    const isLowByKeyboard = now === 'low' && isTyping(document);
    const isSameWidth = document.documentElement.clientWidth === width;
    // A frame fits itself into any window, and the app itself into any height.
    const isFitting = now === shape ? shape !== 'phone' || isSameWidth : shape === 'low' && now === 'phone';
    if (!isFitting && !isLowByKeyboard) window.location.reload();
  });
  if (shape === 'phone') return false;

  document.body.className = 'backdrop';
  const phone = document.createElement('iframe');
  phone.className = shape === 'wide' ? 'phone' : 'phone bare';
  phone.title = document.title;
  phone.allow = 'geolocation; autoplay; clipboard-read; clipboard-write; screen-wake-lock; web-share';
  phone.src = window.location.href;
  fitIntoWindow(phone, shape);
  document.body.replaceChildren(phone);
  phone.focus();
  return true;
};

/** Whether a keyboard may be open: for a field of the page, or of one within it. */
function isTyping(page: Document): boolean {
  const focused = page.activeElement;
  if (focused?.tagName !== 'IFRAME') return /^(INPUT|TEXTAREA)$/.test(focused?.tagName ?? '');
  const inner = (focused as HTMLIFrameElement).contentDocument;
  // The page of another site does not tell.
  return !inner || isTyping(inner);
}

/** The phone keeps its size for the app inside, and is shown as large as the window allows. */
function fitIntoWindow(phone: HTMLIFrameElement, shape: Shape) {
  const { border, margin } = shape === 'wide' ? PHONE : { border: 0, margin: 0 };
  const room = () => window.innerHeight - 2 * margin;
  const width = shape === 'wide' ? PHONE.width : window.innerWidth;
  const lowest = Math.ceil(width * LOWEST_SHAPE);
  const height = Math.max(lowest, Math.min(PHONE.height, room() - 2 * border));
  let scale = 1;
  const adjust = () => {
    // A keyboard takes room from the app, as on any phone, and does not make it smaller.
    const hasKeyboard = matchMedia('(pointer: coarse)').matches && isTyping(document);
    if (!hasKeyboard) {
      scale = Math.min(1, room() / (height + 2 * border), window.innerWidth / (width + 2 * border));
    }
    phone.style.width = `${width}px`;
    phone.style.height = `${hasKeyboard ? Math.min(height, room() / scale - 2 * border) : height}px`;
    phone.style.transform = `scale(${scale})`;
  };
  window.addEventListener('resize', adjust);
  adjust();
}

/** The page's address follows the app's own links, so that it can be copied and reloaded. */
function followAppAddress() {
  try {
    const page = window.parent;
    if (page.location.origin !== window.location.origin) return;
    const follow = () => page.history.replaceState(null, '', window.location.pathname + window.location.search);
    const { history } = window;
    for (const name of ['pushState', 'replaceState'] as const) {
      const change = history[name].bind(history);
      history[name] = (...state) => {
        change(...state);
        follow();
      };
    }
    window.addEventListener('popstate', follow);
  } catch {
    // Framed by a foreign page, whose address is not ours to read.
  }
}
