import fs from 'node:fs';
import sharp from 'sharp';
import { die, pawn, svg } from './board.mjs';
import { gameLogo } from './gameLogo.mjs';

const background = `
  <defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#6C52E0"/>
  <stop offset="1" stop-color="#2B1B77"/></linearGradient></defs><rect width="1024" height="1024" fill="url(#sky)"/>`;
const circleOfLight = (radius) => `<circle cx="512" cy="520" r="${radius}" fill="#fff" opacity=".07"/>`;
const dieAndPawn =
  `<g transform="translate(575 500) rotate(12) scale(5.4)">${die(5).body}</g>` +
  `<g transform="translate(60 140) scale(11.4)">${pawn('yellow').body}</g>`;
const square = (body) => ({ viewBox: [0, 0, 1024, 1024], body });

export const appIcon = square(background + circleOfLight(380) + circleOfLight(280) + dieAndPawn);

/** Android crops icons to the phone's own shape and moves their layers: only the middle 61 % are always visible. */
const androidLayers = {
  back: square(background + circleOfLight(270)),
  front: square(`<g transform="translate(205 195) scale(.6)">${dieAndPawn}</g>`),
};

/** The icon of Android notifications: a pawn. Android ignores its colour. */
const notificationIcon = {
  viewBox: [0, 0, 96, 96],
  body: `
    <g fill="#fff"><circle cx="48" cy="27" r="20"/><rect x="29" y="47" width="38" height="9" rx="4.5"/>
    <path d="M37 58h22c2 13 17 15 17 25a6 6 0 0 1-6 6H26a6 6 0 0 1-6-6c0-10 15-12 17-25z"/></g>`,
};

/** Writes the app icon in all sizes, also for browsers, the icon of notifications, and the splash screen. */
export async function drawAppIcon() {
  const icon = Buffer.from(svg(appIcon));
  fs.mkdirSync('assets', { recursive: true });
  await sharp(icon).resize(1024).png({ palette: true }).toFile('assets/icon.png');
  await sharp(icon).resize(192).png({ palette: true }).toFile('public/icon-192.png');
  await sharp(icon).resize(48).png().toFile('assets/favicon.png');
  for (const [name, layer] of Object.entries(androidLayers)) {
    await sharp(Buffer.from(svg(layer)))
      .resize(512)
      .png({ palette: true })
      .toFile(`assets/icon-${name}.png`);
  }
  await sharp(Buffer.from(svg(notificationIcon)))
    .resize(96)
    .png({ palette: true })
    .toFile('assets/notice.png');
  const logo = Buffer.from(svg(gameLogo(), 600));
  await sharp(logo).resize(600).png({ palette: true }).toFile('assets/splash.png');
}
