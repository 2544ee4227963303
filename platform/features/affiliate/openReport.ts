import { openLink } from '@/device/links';
import { inBrowser } from '@/device/system';
import { saveFile } from '@/platform/core/deviceUtils/saveFile';
import { afterMatchOrBank } from '@/platform/core/dialogs/mayInterrupt';
import { safeExternalUrl } from '@/platform/core/utils/safeExternalUrl';
import { showMessageHandler } from '@/platform/core/utils/userMessages';

const fileNameIn = (reply: Response) =>
  /filename="?([^";]+)/.exec(reply.headers.get('Content-Disposition') ?? '')?.[1] ?? 'settlements.csv';

/** Browsers block a new tab this long after the tap, so the web version downloads the file instead. */
async function saveReport(url: string): Promise<boolean> {
  try {
    const reply = await fetch(url);
    if (!reply.ok) return false;
    const content = new Uint8Array(await reply.arrayBuffer());
    await saveFile({ name: fileNameIn(reply), content, mimeType: reply.headers.get('Content-Type') ?? 'text/csv' });
    return true;
  } catch {
    return false;
  }
}

/** Opens a report of an affiliate's earnings, a file that the server has created; in a browser, saves it instead. */
export async function openReport(downloadUrl: string) {
  const url = safeExternalUrl(downloadUrl);
  // On phones it opens in another app, which must not cover a match that has started meanwhile.
  if (!inBrowser) await new Promise<void>(afterMatchOrBank);
  const hasSucceeded = url !== undefined && (await (inBrowser ? saveReport(url) : openLink(url)));
  // Without a title, the message is a general error.
  if (!hasSucceeded) showMessageHandler({});
}
