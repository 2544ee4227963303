import { openSettings, openURL } from 'expo-linking';
import { inBrowser } from './system';

/** Mail, calls, messages, the phone's store and chats open beside web pages; an address may start nothing else. */
const ALLOWED_SCHEMES = [
  'https:',
  'http:',
  'mailto:',
  'tel:',
  'sms:',
  'market:',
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

/** A browser opens a new tab only right after a press, and says nothing when it does not. */
export const mayOpenLink = () => !inBrowser || navigator.userActivation?.isActive !== false;

/** Opens the address outside the app. False when it is not allowed or nothing can open it. */
export async function openLink(url: string): Promise<boolean> {
  if (!isAllowedLink(url)) return false;
  if (inBrowser) {
    window.open(url, '_blank', 'noopener,noreferrer');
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
