import { timeLimit } from '@/device/awakeTime';
import { saveForUser } from '@/device/downloads';
import { inBrowser } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { afterMatchOrBank } from '../dialogs/mayInterrupt';
import { getApiCallTimeout } from '../http/apiCallTimeout';
import { recordReply } from '../http/malformedReplies';
import { baseUrl } from '../utils/urls';

/** How far from the start and the end PDF readers look for the markers: some servers add bytes around the document. */
const EDGE_BYTES = 1_024;
const hasText = (bytes: Uint8Array, text: string) => String.fromCharCode(...bytes).includes(text);
const isPdf = (content: Uint8Array) => hasText(content.slice(0, EDGE_BYTES), '%PDF-');
/** Phones treat a cut-off response as complete. A PDF without an end marker must match its Content-Length. */
const isComplete = (content: Uint8Array, { headers }: Response) =>
  inBrowser || hasText(content.slice(-EDGE_BYTES), '%%EOF') || Number(headers.get('Content-Length')) === content.length;

function isApiUrl(url: string): boolean {
  try {
    return new URL(url).origin === new URL(baseUrl()).origin;
  } catch {
    return false;
  }
}

interface Download {
  /** Without its extension. */
  fileName: string;
  url: string;
  /** Called when the server has found the document. */
  beginCallBack?: () => void;
  /** `isKept` is false if the user was asked where to save: they may have dismissed the question without saving. */
  successCallBack?: (isKept: boolean) => void;
  fileNotFoundCallBack?: (message: string) => void;
  errorCallBack?: (message: string) => void;
}

/** Saves a PDF document for the user. Nothing is written before the whole document has arrived. */
export async function downloadFile({
  fileName,
  url,
  beginCallBack,
  successCallBack,
  fileNotFoundCallBack,
  errorCallBack,
}: Download) {
  const limit = timeLimit(getApiCallTimeout());
  let isKept: boolean;
  try {
    // Documents on our own API need the session's cookies.
    const isOurs = isApiUrl(url);
    const credentials = isOurs ? 'include' : 'same-origin';
    const reply = await fetch(url, { signal: limit.signal, credentials });
    // Other URLs may contain the player's name, so they are not reported.
    recordReply(isOurs ? url : 'paper', reply.status);
    if (reply.status === 404 && fileNotFoundCallBack) {
      fileNotFoundCallBack(languagesJson.getValue('myTransactions', 'fileNotFound'));
      return;
    }
    if (reply.status !== 200) throw new Error(`The server answered with status ${reply.status}`);
    beginCallBack?.();
    const content = new Uint8Array(await reply.arrayBuffer());
    // Error pages can have status 200 as well.
    if (!isPdf(content) || !isComplete(content, reply)) throw new Error('The server has sent no document');
    const name = `${fileName}.pdf`;
    const waitUntilPlayerIsFree = () => new Promise<void>(afterMatchOrBank);
    isKept = await saveForUser({ name, content, mimeType: 'application/pdf', waitUntilPlayerIsFree });
  } catch {
    errorCallBack?.(languagesJson.getValue('myTransactions', 'fileDownloadError'));
    return;
  } finally {
    limit.stop();
  }
  successCallBack?.(isKept);
}
