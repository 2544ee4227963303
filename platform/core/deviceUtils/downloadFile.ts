import { timeLimit } from '@/device/awakeTime';
import { inBrowser } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { afterMatchOrBank } from '../dialogs/mayInterrupt';
import { getApiCallTimeout } from '../http/apiCallTimeout';
import { recordReply } from '../http/malformedReplies';
import { baseUrl } from '../utils/urls';
import { saveFile } from './saveFile';

/** A PDF begins with "%PDF-" and ends with "%%EOF", but some servers add bytes before and after: search this many. */
const EDGE_BYTES = 1_024;
const hasText = (bytes: Uint8Array, text: string) => String.fromCharCode(...bytes).includes(text);
const isPdf = (content: Uint8Array) => hasText(content.slice(0, EDGE_BYTES), '%PDF-');
/** Android reports no error if a download breaks off: check the end marker or the length. */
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
  /** Called when the server has found the document and begins to send it. */
  beginCallBack?: () => void;
  /** `isSaved` is false if the user was asked where to save the file, as they may have closed that question. */
  successCallBack?: (isSaved: boolean) => void;
  fileNotFoundCallBack?: (message: string) => void;
  errorCallBack?: (message: string) => void;
}

/** Downloads a PDF document, such as a tax certificate, into the user's downloads. Saves no incomplete documents. */
export async function downloadFile({
  fileName,
  url,
  beginCallBack,
  successCallBack,
  fileNotFoundCallBack,
  errorCallBack,
}: Download) {
  const limit = timeLimit(getApiCallTimeout());
  let isSaved: boolean;
  try {
    // Documents on our own API need the session's cookies.
    const isOurApi = isApiUrl(url);
    const credentials = isOurApi ? 'include' : 'same-origin';
    const reply = await fetch(url, { signal: limit.signal, credentials });
    // Other URLs may contain the player's name, so error reports only say "paper".
    recordReply(isOurApi ? url : 'paper', reply.status);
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
    isSaved = await saveFile({ name, content, mimeType: 'application/pdf', waitUntilPlayerIsFree });
  } catch {
    errorCallBack?.(languagesJson.getValue('myTransactions', 'fileDownloadError'));
    return;
  } finally {
    limit.stop();
  }
  successCallBack?.(isSaved);
}
