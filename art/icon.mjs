import fs from 'node:fs';
import sharp from 'sharp';
import { die, pawn, svg } from './board.mjs';

/** The app's own icon. */
export const appIcon = {
  box: [0, 0, 1024, 1024],
  body:
    '<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#6C52E0"/><stop offset="1" stop-color="#2B1B77"/></linearGradient></defs>' +
    '<rect width="1024" height="1024" fill="url(#sky)"/><circle cx="512" cy="520" r="380" fill="#fff" opacity=".07"/><circle cx="512" cy="520" r="280" fill="#fff" opacity=".07"/>' +
    `<g transform="translate(575 500) rotate(12) scale(5.4)">${die(5).body}</g>` +
    `<g transform="translate(60 140) scale(11.4)">${pawn('yellow').body}</g>`,
};

/** Also the small ones that the browser shows. */
export async function drawAppIcon() {
  const icon = Buffer.from(svg(appIcon));
  fs.mkdirSync('assets', { recursive: true });
  await sharp(icon).resize(1024).png({ palette: true }).toFile('assets/icon.png');
  await sharp(icon).resize(192).png({ palette: true }).toFile('public/icon-192.png');
  await sharp(icon).resize(48).png().toFile('assets/favicon.png');
}
