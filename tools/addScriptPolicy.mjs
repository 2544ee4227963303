// Lets the built page only run its own scripts. One that somebody manages to inject can't act for the player.
import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const INLINE_SCRIPTS = /<script(?![^>]* src=)[^>]*>(.*?)<\/script>/gs;
const CHARSET = '<meta charset="utf-8" />';

export function addScriptPolicy(buildFolder) {
  const page = path.join(buildFolder, 'index.html');
  const html = readFileSync(page, 'utf8');
  const hashes = [...html.matchAll(INLINE_SCRIPTS)].map(
    ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  );
  const policy = `script-src 'self' ${hashes.join(' ')}; object-src 'none'; base-uri 'self'`;
  const meta = `<meta http-equiv="Content-Security-Policy" content="${policy}" />`;
  // Added by a script, because browsers don't look ahead for other scripts if the page's own text contains this tag.
  const addMeta = `<script>document.head.insertAdjacentHTML('beforeend', \`${meta}\`)</script>`;
  writeFileSync(page, html.replace(CHARSET, `$&${addMeta}`));
}
