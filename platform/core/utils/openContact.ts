import { copyText } from '@/device/clipboard';
import { openLink } from '@/device/links';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { showToastMessage } from './userMessages';

/** Copies the text, and says so. */
export async function copyWithMessage(text: string) {
  if (await copyText(text)) showToastMessage(languagesJson.getValue('withdrawCashNew', 'copyMessage'));
}

/** Starts an email or a call. Without an app for that, copies the address or number instead. */
export async function openContact(scheme: 'mailto' | 'tel', contact: string) {
  if (!(await openLink(`${scheme}:${contact}`))) await copyWithMessage(contact);
}
