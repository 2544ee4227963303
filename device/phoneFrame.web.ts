import type { OpenPhoneFrame } from './phoneFrame.types';

// A window at least this wide shows the phone on a backdrop; a narrower one is taken for a phone itself.
const WIDE_WINDOW = 600;
const isWide = () => window.innerWidth >= WIDE_WINDOW;

export const openPhoneFrame: OpenPhoneFrame = () => {
  const isInFrame = window.parent !== window;
  if (isInFrame) {
    followAppAddress();
    return false;
  }
  // Sizes are measured once at the start, so a window that changes its kind starts again.
  const startedWide = isWide();
  window.addEventListener('resize', () => isWide() !== startedWide && window.location.reload());
  if (!startedWide) return false;

  document.body.className = 'backdrop';
  const phone = document.createElement('iframe');
  phone.className = 'phone';
  phone.title = document.title;
  phone.allow = 'geolocation; autoplay; clipboard-read; clipboard-write; screen-wake-lock; web-share';
  phone.src = window.location.href;
  document.body.replaceChildren(phone);
  phone.focus();
  return true;
};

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
