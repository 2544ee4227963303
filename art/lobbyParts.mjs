// Drawings of the lobby, its dialogs and the search for opponents, which `tables/lobby.mjs` turns into files.
// A drawing is `{ viewBox, body }`: the visible area, and the SVG elements in it.
import indiaMap from '@svg-maps/india';
import { board, star } from './board.mjs';
import { GOLD, GREEN, GREY, INK, iconAt, LAVENDER, medal, paint, VIOLET } from './glyphs.mjs';
import { lettering } from './lettering.mjs';
import { emojiAt, withUniqueIds } from './pictures.mjs';

/** Another drawing with its centre at x, y. */
const drawingAt = ({ viewBox, body }, x, y, width, turn = 0) => {
  const scale = width / viewBox[2];
  return `
    <g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(${-viewBox[0] - viewBox[2] / 2} ${-viewBox[1] - viewBox[3] / 2})">
    ${withUniqueIds(body)}</g>`;
};

/** A dialog's picture: its subject (a drawing or an emoji's name), and a medal that shows what happened to it. */
export const dialogPicture = (main, icon, colors) => ({
  viewBox: [0, 0, 140, 140],
  body: `
    <ellipse cx="66" cy="128" rx="44" ry="6" fill="#000" opacity=".25"/>
    ${typeof main === 'string' ? emojiAt(main, 66, 66, 116) : drawingAt(main, 66, 66, 104, 8)}
    ${drawingAt(medal(icon, colors, { size: 58 }), 111, 108, 54)}`,
});

/** A trophy and money with a die in front, for the advert of the edition with real prizes. */
export const cashPrizes = (die) => ({
  viewBox: [0, 0, 180, 180],
  body: `
    <defs><radialGradient id="glow"><stop offset="0" stop-color="#C77BFF" stop-opacity=".65"/>
    <stop offset="1" stop-color="#C77BFF" stop-opacity="0"/></radialGradient></defs>
    <circle cx="90" cy="90" r="90" fill="url(#glow)"/>${emojiAt('rupee-note', 134, 62, 64, 16)}
    ${emojiAt('trophy', 88, 78, 116)}${emojiAt('rupee-bag', 132, 126, 78)}${emojiAt('rupee-coin', 24, 62, 34, -14)}
    ${drawingAt(die, 50, 136, 56, -12)}`,
});

// The emoji of the swords has specks beyond its edges, so it is clipped.
export const swordsAndShield = {
  viewBox: [0, 0, 280, 280],
  body: `
    <defs><radialGradient id="halo"><stop offset="0" stop-color="#8B5CF6" stop-opacity=".6"/>
    <stop offset="1" stop-color="#8B5CF6" stop-opacity="0"/></radialGradient></defs><clipPath id="swords">
    <rect x="30" y="20" width="220" height="220"/></clipPath><circle cx="140" cy="140" r="138" fill="url(#halo)"/>
    <g clip-path="url(#swords)">${emojiAt('crossed-swords', 140, 130, 220)}</g>${emojiAt('shield', 140, 158, 130)}`,
};

/** The words of a logo, such as "KESTRIN". */
export const slantedText = (text, colors, { width, height, size }) => {
  const [definition, fill] = paint(colors);
  return {
    viewBox: [0, 0, width, height],
    body: `
      ${definition}<g transform="skewX(-10) translate(${height * 0.12} 0)">
      ${lettering(text, { x: width / 2, y: height * 0.5 + size * 0.35, size, fill })}</g>`,
  };
};

/** A folded band with text, such as "YOU WON". */
export function ribbon(text, [light, main, dark], { width = 300, height = 76, size = 34, textColor = '#fff' } = {}) {
  const [definition, fill] = paint([light, main]);
  const bandHeight = height - 14;
  const tail = (attributes) => `
      <path d="M0 14H${width * 0.17}V${height}H0L${height * 0.24} ${14 + bandHeight / 2}Z" fill="${dark}"${attributes}/>
      <path d="M${width * 0.09} ${bandHeight}H${width * 0.17}V${height}Z" fill="#000" opacity=".35"${attributes}/>`;
  return {
    viewBox: [0, 0, width, height],
    body: `
      ${definition}${tail('')}${tail(` transform="translate(${width} 0) scale(-1 1)"`)}
      <rect x="${width * 0.09}" width="${width * 0.82}" height="${bandHeight}" rx="6" fill="${fill}"/>
      <path d="M${width * 0.11} 5.5H${width * 0.89}M${width * 0.11} ${bandHeight - 5.5}H${width * 0.89}"
        stroke="#fff" stroke-opacity=".45" stroke-width="1.8" stroke-dasharray="6 4"/>
      ${lettering(text, { x: width / 2, y: bandHeight / 2 + size * 0.36 + 1.5, size, fill: INK, attributes: 'opacity=".3"' })}
      ${lettering(text, { x: width / 2, y: bandHeight / 2 + size * 0.36, size, fill: textColor })}`,
  };
}

/** The map of India. The app places players on it by coordinates that are only valid for this exact outline. */
export function india() {
  const [definition, fill] = paint(['#8B63F0', '#4B2AA8'], 0, 696, 'userSpaceOnUse');
  const land = indiaMap.locations.map(({ path }) => `<path d="${path}"/>`).join('');
  return {
    viewBox: indiaMap.viewBox.split(' ').map(Number),
    body: `
      ${definition}<g transform="translate(0 7)" fill="#1E1146" stroke="#1E1146" stroke-width="2">${land}</g>
      <g fill="${fill}" stroke="#CDBDF5" stroke-opacity=".55" stroke-width="1.1" stroke-linejoin="round">${land}</g>`,
  };
}

/** Only the play area: the search screen places its seats on the four yards. */
export const searchBoard = () => ({
  ...board('green'),
  viewBox: [0, 0, 600, 600],
});

/** The background of a tab that filters the list of battles. */
export function tab(isSelected) {
  const [definition, fill] = paint(isSelected ? ['#6D2AB6', '#48306C'] : ['#2C223C', '#241A33']);
  return {
    viewBox: [0, 0, 104, 40],
    body: `
      ${definition}
      <rect x="1" y="1" width="102" height="38" rx="12" fill="${fill}" stroke="${isSelected ? LAVENDER : '#534B61'}" stroke-width="1.5"/>`,
  };
}

export function discountCoin() {
  const [rim, rimFill] = paint(GOLD);
  const [face, faceFill] = paint(VIOLET);
  return {
    viewBox: [0, 0, 96, 96],
    body: `
      ${rim}${face}<circle cx="48" cy="51" r="44" fill="#A86400"/><circle cx="48" cy="46" r="44" fill="${rimFill}"/>
      <circle cx="48" cy="46" r="34" fill="${faceFill}"/>${iconAt('percent-bold', 48, 46, 46)}
      <path d="M10 38A40 40 0 0 1 40 7.5" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="4" stroke-linecap="round"/>`,
  };
}

/** A light that rises from the lower edge, behind text. */
export const spotlight = {
  viewBox: [0, 0, 240, 120],
  body: `
    <defs><radialGradient id="light" gradientUnits="userSpaceOnUse" cx="120" cy="120" r="120">
    <stop offset="0" stop-color="#A45CFF" stop-opacity=".85"/>
    <stop offset="1" stop-color="#6D2AB6" stop-opacity="0"/></radialGradient></defs>
    <rect width="240" height="120" fill="url(#light)"/>`,
};

export function fadingLine(color, { width = 240, height = 6, withStar = false } = {}) {
  const y = height / 2;
  return {
    viewBox: [0, 0, width, height],
    body: `
      <defs><linearGradient id="fade" gradientUnits="userSpaceOnUse" x2="${width}">
      <stop offset="0" stop-color="${color}" stop-opacity="0"/><stop offset=".5" stop-color="${color}"/>
      <stop offset="1" stop-color="${color}" stop-opacity="0"/></linearGradient></defs>
      <rect y="${y - 1}" width="${width}" height="2" fill="url(#fade)"/>
      ${withStar ? `<polygon points="${star(width / 2, y, height * 0.42)}" fill="${color}"/>` : ''}`,
  };
}

export function actionButton(text, icon) {
  const [definition, fill] = paint(['#01C981', '#009C4D']);
  return {
    viewBox: [0, 0, 96, 40],
    body: `
      ${definition}<rect width="96" height="40" rx="10" fill="${fill}"/>${iconAt(icon, 19, 20, 18)}
      ${lettering(text, { x: 57, y: 24.6, size: 13, weight: 'SemiBold' })}`,
  };
}

/** The background of the emojis' introduction: a night full of lights, calm behind the text. */
export function emojiNight() {
  const dots = Array.from({ length: 46 }, (_, i) => {
    const x = (i * 97) % 360,
      y = (i * 61) % 300,
      r = 1 + (i % 3);
    return `<circle cx="${x}" cy="${y}" r="${r}" fill="${['#FFD24A', '#fff', '#A45CFF'][i % 3]}" opacity="${0.25 + (i % 4) * 0.15}"/>`;
  }).join('');
  const rayTip = (angle) => `${180 + 420 * Math.cos(angle)} ${150 + 420 * Math.sin(angle)}`;
  const rays = Array.from({ length: 12 }, (_, i) => {
    const angle = (i * Math.PI) / 6;
    return `<path d="M180 150L${rayTip(angle - 0.09)} ${rayTip(angle + 0.09)}Z"/>`;
  }).join('');
  return {
    viewBox: [0, 0, 360, 547],
    body: `
      <defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#5B2FC4"/>
      <stop offset=".55" stop-color="#2E1260"/><stop offset="1" stop-color="#170C29"/></linearGradient>
      <radialGradient id="sun" gradientUnits="userSpaceOnUse" cx="180" cy="150" r="200">
      <stop offset="0" stop-color="#C77BFF" stop-opacity=".8"/>
      <stop offset="1" stop-color="#C77BFF" stop-opacity="0"/></radialGradient>
      <linearGradient id="shade" x1="0" y1="0" x2="0" y2="1">
      <stop offset=".45" stop-color="#170C29" stop-opacity="0"/>
      <stop offset=".8" stop-color="#170C29"/></linearGradient></defs>
      <rect width="360" height="547" fill="url(#sky)"/><g fill="#fff" opacity=".06">${rays}</g>
      <rect width="360" height="547" fill="url(#sun)"/>${dots}<rect width="360" height="547" fill="url(#shade)"/>`,
  };
}

export const profilePlaceholder = ([light, dark]) => ({
  viewBox: [0, 0, 96, 96],
  body: `
    <defs><linearGradient id="disc" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${light}"/>
    <stop offset="1" stop-color="${dark}"/></linearGradient><clipPath id="round">
    <circle cx="48" cy="48" r="48"/></clipPath></defs><g clip-path="url(#round)">
    <rect width="96" height="96" fill="url(#disc)"/><circle cx="48" cy="38" r="17" fill="#fff"/>
    <ellipse cx="48" cy="84" rx="31" ry="24" fill="#fff"/></g>`,
});

/** A player with a tick: an opponent who has been found. */
export const joinedPlayer = () => ({
  viewBox: [0, 0, 120, 120],
  body: `${drawingAt(profilePlaceholder(GREEN), 58, 58, 112)}${drawingAt(medal('check-bold', GREEN), 97, 97, 42)}`,
});

/** One of the game's variants: a tile with its icon and, for the classic ones, its minutes. */
export function variant(icon, colors, minutes) {
  const [definition, fill] = paint(colors);
  return {
    viewBox: [0, 0, 96, 96],
    body: `
      ${definition}<rect x="4" y="8" width="88" height="86" rx="24" fill="${colors[1]}"/>
      <rect x="4" y="8" width="88" height="86" rx="24" fill="${INK}" opacity=".35"/>
      <rect x="4" y="3" width="88" height="86" rx="24" fill="${fill}"/>
      <path d="M4 27a24 24 0 0 1 24-24h40a24 24 0 0 1 24 24v6Q48 54 4 44z" fill="#fff" opacity=".15"/>
      ${minutes ? `${iconAt(icon, 48, 31, 40)}${lettering(`${minutes}m`, { x: 48, y: 77, size: 31 })}` : iconAt(icon, 48, 46, 62)}`,
  };
}

/** For files that the app's lists of images require, but that no screen shows. */
export const placeholder = { viewBox: [0, 0, 96, 96], body: iconAt('image-square-bold', 48, 48, 80, GREY[0]) };

/** The emblem of the Kestrin contests: a falcon's wings around a gem. */
export function kestrinEmblem() {
  const [rim, rimFill] = paint(GOLD);
  const [gem, gemFill] = paint(['#C79BFF', '#5B2FC4']);
  const feather = (turn, length) =>
    `<path transform="rotate(${turn} 100 112)" d="M100 112C${60 - length} 104 ${50 - length} 88 ${44 - length} 66C${70 - length} 70 88 84 100 112Z"/>`;
  const wing = [-4, 22, 48].map((turn, index) => feather(turn, 34 - index * 12)).join('');
  return {
    viewBox: [0, 0, 200, 200],
    body: `
      ${rim}${gem}<g fill="${rimFill}" stroke="#8A4B00" stroke-width="4" stroke-linejoin="round">${wing}
      <g transform="translate(200 0) scale(-1 1)">${wing}</g></g>
      <path d="M100 42L146 70V128L100 168L54 128V70Z" fill="#8A4B00" transform="translate(0 6)"/>
      <path d="M100 42L146 70V128L100 168L54 128V70Z" fill="${rimFill}"/>
      <path d="M100 56L134 77V122L100 152L66 122V77Z" fill="${gemFill}"/>
      <path d="M100 56L134 77L100 92L66 77ZM66 77L100 92V152L66 122Z" fill="#fff" opacity=".22"/>
      ${lettering('K', { x: 100, y: 126, size: 62 })}`,
  };
}
