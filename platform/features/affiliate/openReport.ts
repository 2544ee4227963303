import { saveForUser } from '@/device/downloads';
import { openLink } from '@/device/links';
import { inBrowser } from '@/device/system';
import { outsideAddress } from '@/platform/core/utils/outsideAddress';
import { showMessageHandler } from '@/platform/core/utils/userMessages';

const fileNameIn = (reply: Response) =>
  /filename="?([^";]+)/.exec(reply.headers.get('Content-Disposition') ?? '')?.[1] ?? 'settlements.csv';

/** By the time the address is known a browser opens no new tab any more: there the file is fetched instead. */
async function saveReport(address: string): Promise<boolean> {
  try {
    const reply = await fetch(address);
    if (!reply.ok) return false;
    const content = new Uint8Array(await reply.arrayBuffer());
    await saveForUser({ name: fileNameIn(reply), content, mimeType: reply.headers.get('Content-Type') ?? 'text/csv' });
    return true;
  } catch {
    return false;
  }
}

/** Gives the player a report that the server has written. */
export async function openReport(downloadUrl: string) {
  const address = outsideAddress(downloadUrl);
  const isGiven = address !== undefined && (await (inBrowser ? saveReport(address) : openLink(address)));
  if (!isGiven) showMessageHandler({});
}
