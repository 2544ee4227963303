import { createHash, generateKeyPairSync, sign } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import path from 'node:path';
import type { ControlCommands } from '../control/contract';

const WEB_ROOT = path.join(__dirname, '../../dist/web');
const BROKEN_PAGE =
  '<!DOCTYPE html><title>Broken</title><script>throw new Error("This bundle does not start")</script>';

export const BUNDLE_PAGE = '/files/bundles/index.html';

/** Signs what this server publishes. A new key is generated on each start. */
const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
export const BUNDLE_KEY = publicKey.export({ format: 'der', type: 'spki' }).toString('base64');

const digestOf = (content: Buffer) => createHash('sha256').update(content).digest('base64');

/** Returns the page of the new bundle. The local server has only one build, so it publishes that one again. */
export const pageOf = ({ isBroken }: ControlCommands['publishBundle']): Buffer =>
  isBroken ? Buffer.from(BROKEN_PAGE) : readFileSync(path.join(WEB_ROOT, 'index.html'));

/** Returns the signed manifest that the over-the-air service would send. */
export function manifestOf(published: ControlCommands['publishBundle']) {
  const { label, appVersion, description } = published;
  const page = pageOf(published);
  const scripts = [...page.toString().matchAll(/<script src="([^"]+)" defer/g)].flatMap(([, name]) => name ?? []);
  const files = [
    { path: '/index.html', url: BUNDLE_PAGE, digest: digestOf(page) },
    ...scripts
      .filter((name) => existsSync(path.join(WEB_ROOT, name)))
      .map((name) => ({ path: name, url: name, digest: digestOf(readFileSync(path.join(WEB_ROOT, name))) })),
  ];
  const descriptionText = typeof description === 'object' ? JSON.stringify(description) : description;
  const signed = JSON.stringify({
    bundle: { label, appVersion, description: descriptionText, packageSize: page.length },
    files,
  });
  const signature = sign('sha256', Buffer.from(signed), { key: privateKey, dsaEncoding: 'ieee-p1363' });
  return { signed, signature: signature.toString('base64') };
}
