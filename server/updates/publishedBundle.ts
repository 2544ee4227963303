import { createHash, generateKeyPairSync, sign } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import type { ControlCommands } from '../control/contract';

// An over-the-air update replaces the app's JavaScript bundle without a new package. The app downloads a signed
// manifest, which lists the bundle's files with their digests, and then the files.

const WEB_ROOT = path.join(__dirname, '../../dist/web');
const BROKEN_PAGE =
  '<!DOCTYPE html><title>Broken</title><script>throw new Error("This bundle does not start")</script>';

export const BUNDLE_PAGE = '/files/bundles/index.html';

const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
export const BUNDLE_KEY = publicKey.export({ format: 'der', type: 'spki' }).toString('base64');

const digestOf = (content: Buffer) => createHash('sha256').update(content).digest('base64');

/** Returns the published bundle's HTML page: the current build's own, or one that fails to start. */
export const pageOf = ({ isBroken }: ControlCommands['publishBundle']): Buffer =>
  isBroken ? Buffer.from(BROKEN_PAGE) : readFileSync(path.join(WEB_ROOT, 'index.html'));

/** Returns the signed manifest that the over-the-air service would send. */
export function manifestOf(published: ControlCommands['publishBundle']) {
  const { label, appVersion, description } = published;
  const page = pageOf(published);
  const scriptPaths = [...page.toString().matchAll(/<script src="([^"]+)" defer/g)].flatMap(([, name]) => name ?? []);
  const files = [
    { path: '/index.html', url: BUNDLE_PAGE, digest: digestOf(page) },
    ...scriptPaths
      .filter((file) => existsSync(path.join(WEB_ROOT, file)))
      .map((file) => ({ path: file, url: file, digest: digestOf(readFileSync(path.join(WEB_ROOT, file))) })),
  ];
  const descriptionText = typeof description === 'object' ? JSON.stringify(description) : description;
  const signed = JSON.stringify({
    bundle: { label, appVersion, description: descriptionText, packageSize: page.length },
    files,
  });
  const signature = sign('sha256', Buffer.from(signed), { key: privateKey, dsaEncoding: 'ieee-p1363' });
  return { signed, signature: signature.toString('base64') };
}
