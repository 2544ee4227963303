// Pictures for the referral screens. Players can also invite friends with a video about the game, so some pictures show
// how to upload one to a video site.
import { lettering } from './lettering.mjs';
import { emojiAt, iconAt } from './pictures.mjs';

export const referCard = {
  viewBox: [0, 0, 128, 128],
  body: `
    <circle cx="64" cy="66" r="56" fill="#fff" opacity=".12"/>${emojiAt('wrapped-gift', 60, 68, 88, -6)}
    ${emojiAt('rupee-coin', 102, 98, 40)}${emojiAt('party-popper', 104, 30, 38, 10)}`,
};

/** A low advert over the page's width, with the emoji `main` and a button that is part of the picture. */
export const strip = (text, buttonText, hue, main) => {
  const [light, dark] = { violet: ['#7B5CF0', '#4A2BB8'], green: ['#1FBF7A', '#0A8A4E'] }[hue];
  return {
    viewBox: [0, 0, 328, 70],
    body: `
      <defs><linearGradient id="strip" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${light}"/>
      <stop offset="1" stop-color="${dark}"/></linearGradient></defs>
      <rect width="328" height="70" rx="14" fill="url(#strip)"/>${emojiAt(main, 38, 35, 48)}
      ${lettering(text, { x: 72, y: 41, size: 16, anchor: 'start' })}
      <rect x="228" y="19" width="88" height="32" rx="10" fill="#fff"/>
      ${lettering(buttonText, { x: 272, y: 39.5, size: 12, fill: '#1B1147' })}`,
  };
};

const RED = '#E5383B';

export const videoButton = {
  viewBox: [0, 0, 120, 40],
  body: `
    <rect width="120" height="40" rx="20" fill="${RED}"/>${iconAt('video-camera-fill', 22, 20, 20, '#fff')}
    ${lettering('Post a video', { x: 36, y: 24.5, size: 11.5, anchor: 'start' })}`,
};

/** A section of a phone's screen. */
const phone = (inside) => ({
  viewBox: [0, 0, 160, 72],
  body: `<rect width="160" height="72" rx="10" fill="#fff"/>${inside}`,
});
const GREY = '#9A93B5';

/** The bar at the bottom of a video app, with the plus button in the middle. */
export const videoBar = phone(
  `
    <rect x="10" y="10" width="140" height="22" rx="5" fill="#ECE9F5"/>${iconAt('house-fill', 24, 52, 20, GREY)}
    ${iconAt('magnifying-glass-bold', 52, 52, 20, GREY)}<circle cx="80" cy="52" r="14" fill="${RED}"/>
    ${iconAt('plus-bold', 80, 52, 16, '#fff')}${iconAt('bell-fill', 108, 52, 20, GREY)}
    ${iconAt('user-fill', 136, 52, 20, GREY)}`,
);

/** The menu that the plus button opens. */
export const videoSheet = phone(
  `
    ${lettering('Create', { x: 12, y: 22, size: 12, fill: '#1B1147', anchor: 'start' })}
    <rect x="8" y="30" width="144" height="32" rx="8" fill="#FFE4E6"/>${iconAt('upload-simple-bold', 26, 46, 18, RED)}
    ${lettering('Upload a video', { x: 42, y: 50.5, size: 12, fill: '#1B1147', anchor: 'start' })}`,
);
