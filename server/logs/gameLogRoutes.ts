import { gunzipSync } from 'node:zlib';
import type { Request } from 'express';
import type { GameLog } from '../control/contract';
import type { Feature } from '../Feature';
import { refuse, requireSession, succeed } from '../http/envelope';

const MAX_BYTES = 8 * 1024 * 1024;
const MAX_LOGS = 200;
/** In base64, ZIP files begin with "UEsDB". */
const ZIP_BASE64 = /^UEsDB[A-Za-z0-9+/]+={0,2}$/;

/** Every upload claims to be gzip, but only phones compress it: browsers send the text as it is. */
function decompress(body: Buffer): string {
  if (body[0] !== 0x1f || body[1] !== 0x8b) return body.toString('latin1');
  try {
    return gunzipSync(body, { maxOutputLength: MAX_BYTES }).toString('latin1');
  } catch {
    return '';
  }
}

/** Returns undefined if the body is too long, but reads it to the end: many clients only then read a response. */
async function readRaw(request: Request): Promise<string | undefined> {
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    length += chunk.length;
    if (length <= MAX_BYTES) chunks.push(chunk);
  }
  return length > MAX_BYTES ? undefined : decompress(Buffer.concat(chunks));
}

/** Stores the logs of battles that the app uploads, each a base64-encoded archive. Tests read them. */
export const gameLogRoutes: Feature = (world, app) => {
  const gameLogs: GameLog[] = [];
  world.control.on('readGameLogs', ({ userId }) =>
    gameLogs.filter((log) => userId === undefined || log.userId === userId),
  );

  app.post('/api/v2/uploadGameLogs', requireSession(world, 401), async (request, response) => {
    const zipBase64 = await readRaw(request);
    if (zipBase64 === undefined) return void refuse(response, { code: 413, message: 'Log is too long' }, 413);
    if (!ZIP_BASE64.test(zipBase64)) return void refuse(response, { code: 400, message: 'Not an archive' }, 400);
    gameLogs.push({ at: world.clock.now(), userId: response.locals.userId, zipBase64 });
    if (gameLogs.length > MAX_LOGS) gameLogs.shift();
    succeed(response);
  });
};
