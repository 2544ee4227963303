import { openSettings, openURL } from 'expo-linking';
import { inBrowser, inSafari } from './system';

/** Mail, calls, messages, the phone's store and chats open beside web pages; an address may start nothing else. */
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
 * Whether a press still counts once a server has been asked: a browser opens a new tab only right after one, and says
 * nothing when it does not. In Safari it never counts then, whatever `userActivation` says.
 */
export const mayOpenLinkAfterCall = () => !inBrowser || (!inSafari && navigator.userActivation?.isActive !== false);

const DOUBLE_TAP_MS = 1_000;
/** The last address that was opened in a new tab. */
let opened = { url: '', at: 0 };

/** Opens the address outside the app. False when it is not allowed or nothing can open it. */
export async function openLink(url: string): Promise<boolean> {
  if (!isAllowedLink(url)) return false;
  if (inBrowser) {
    // A double tap wants one tab.
    if (opened.url === url && Math.abs(Date.now() - opened.at) < DOUBLE_TAP_MS) return true;
    window.open(url, '_blank', 'noopener,noreferrer');
    opened = { url, at: Date.now() };
    return true;
  }
  return openURL(url).then(
    () => true,
    () => false,
  );
}

/** The phone's own page about this app. False when it cannot be opened; a browser has none. */
export async function openAppSettings(): Promise<boolean> {
  if (inBrowser) return false;
  return openSettings().then(
    () => true,
    () => false,
  );
}
