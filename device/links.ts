import { openSettings, openURL } from 'expo-linking';
import { isInOtherWindow, onAppState } from './appState';
import { hasScreenKeyboard } from './keyboard';
import { inBrowser, inSafari } from './system';

/** Links may open web pages, e-mail, calls, messages, the phone's store and chats, and nothing else. */
const ALLOWED_SCHEMES = [
  'https:',
  'http:',
  'mailto:',
  'tel:',
  'sms:',
  'market:',
  'itms-apps:',
  'whatsapp:',
  'tg:',
  'fb:',
  'fb-messenger:',
];

export function isAllowedLink(url: string): boolean {
  try {
    return ALLOWED_SCHEMES.includes(new URL(url).protocol);
  } catch {
    return false;
  }
}

/**
 * Whether a link can be opened now, although the app has waited for a response since the tap. Browsers only open a new
 * tab right after a tap, and otherwise fail silently. Safari never opens one after a request, whatever `userActivation`
 * says.
 */
export const mayOpenLinkAfterCall = () => !inBrowser || (!inSafari && navigator.userActivation?.isActive !== false);

const DOUBLE_TAP_MS = 1_000;
let lastOpened = { url: '', at: 0 };

const APP_START_MS = 1_500;

/** Resolves with whether the player leaves the page now, because another app opens. */
const leavesPage = () =>
  new Promise<boolean>((resolve) => {
    const finish = (hasLeft: boolean) => {
      stopListening();
      window.removeEventListener('blur', leave);
      clearTimeout(timer);
      resolve(hasLeft);
    };
    const leave = () => finish(true);
    const timer = setTimeout(finish, APP_START_MS, false);
    // Safari on iPhones may report only this.
    const stopListening = onAppState(leave);
    window.addEventListener('blur', leave);
  });

/** Opens the address outside the app. Returns false if it is not allowed or nothing can open it. */
export async function openLink(url: string): Promise<boolean> {
  if (!isAllowedLink(url)) return false;
  // A double tap must only open it once. `Math.abs`, because the clock may have been set back since.
  if (lastOpened.url === url && Math.abs(Date.now() - lastOpened.at) < DOUBLE_TAP_MS) return true;
  lastOpened = { url, at: Date.now() };
  if (inBrowser && /^(mailto|tel):/i.test(url)) {
    // Phone browsers would leave a new tab empty. On computers, a mail service may be a web page, which would replace
    // this page without a new tab.
    if (hasScreenKeyboard()) {
      window.location.href = url;
      return leavesPage();
    }
    // Firefox would leave a new tab empty. From a hidden frame, it opens a mail service's page in a new tab. The frame
    // stays, as Firefox may first ask which app to use.
    if (/Firefox/.test(navigator.userAgent))
      document.body.append(Object.assign(document.createElement('iframe'), { hidden: true, src: url }));
    else window.open(url, '_blank', 'noopener,noreferrer');
    // Without a mail service, browsers close the new tab at once, and this page has the focus again.
    await new Promise((resolve) => setTimeout(resolve, APP_START_MS));
    return isInOtherWindow();
  }
  if (inBrowser) {
    window.open(url, '_blank', 'noopener,noreferrer');
    return true;
  }
  return openURL(url).then(
    () => true,
    () => false,
  );
}

/** Opens the app's page in the phone's settings. Returns false if that fails; browsers have no such page. */
export async function openAppSettings(): Promise<boolean> {
  if (inBrowser) return false;
  return openSettings().then(
    () => true,
    () => false,
  );
}
