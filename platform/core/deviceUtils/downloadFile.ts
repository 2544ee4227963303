import { timeLimit } from '@/device/awakeTime';
import { saveForUser } from '@/device/downloads';
import { inBrowser } from '@/device/system';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { afterMatchOrBank } from '../dialogs/mayInterrupt';
import { getApiCallTimeout } from '../http/apiCallTimeout';
import { noteAnswer } from '../http/oddAnswers';
import { baseUrl } from '../utils/urls';

/** Within so many bytes readers look for a document's beginning and its end: some servers write more around them. */
const EDGE_BYTES = 1_024;
const hasText = (bytes: Uint8Array, text: string) => String.fromCharCode(...bytes).includes(text);
const isPdf = (content: Uint8Array) => hasText(content.slice(0, EDGE_BYTES), '%PDF-');
/** Phones call half a document whole when the line breaks. Some have no end, but then their server tells the length. */
const isWhole = (content: Uint8Array, { headers }: Response) =>
  inBrowser || hasText(content.slice(-EDGE_BYTES), '%%EOF') || Number(headers.get('Content-Length')) === content.length;

function isAtApi(url: string): boolean {
  try {
    return new URL(url).origin === new URL(baseUrl()).origin;
  } catch {
    return false;
  }
}

interface Download {
  /** Without its ending. */
  fileName: string;
  url: string;
  /** The document is on its way. */
  beginCallBack?: () => void;
  /** Who was asked for a place may have closed the question, so that nobody knows whether the document is kept. */
  successCallBack?: (isKept: boolean) => void;
  fileNotFoundCallBack?: (message: string) => void;
  errorCallBack?: (message: string) => void;
}

/** Gives the user a PDF document to keep. Nothing is written before the whole of it is here. */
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
    // Papers lie at the API, which knows its users by their session.
    const isOurs = isAtApi(url);
    const credentials = isOurs ? 'include' : 'same-origin';
    const reply = await fetch(url, { signal: limit.signal, credentials });
    // Elsewhere an address may be made of the player's name.
    noteAnswer(isOurs ? url : 'paper', reply.status);
    if (reply.status === 404 && fileNotFoundCallBack) {
      fileNotFoundCallBack(languagesJson.getValue('myTransactions', 'fileNotFound'));
      return;
    }
    if (reply.status !== 200) throw new Error(`The server answered with status ${reply.status}`);
    beginCallBack?.();
    const content = new Uint8Array(await reply.arrayBuffer());
    // A web page that says what is wrong comes with status 200 as well.
    if (!isPdf(content) || !isWhole(content, reply)) throw new Error('The server has sent no document');
    const name = `${fileName}.pdf`;
    const untilFree = () => new Promise<void>(afterMatchOrBank);
    isKept = await saveForUser({ name, content, mimeType: 'application/pdf', untilFree });
  } catch {
    errorCallBack?.(languagesJson.getValue('myTransactions', 'fileDownloadError'));
    return;
  } finally {
    limit.stop();
  }
  successCallBack?.(isKept);
}
