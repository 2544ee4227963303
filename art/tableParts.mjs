// What the game table shows besides the board, the pawns and the die. `tables/table.mjs` turns these drawings into
// files. A drawing is `{ viewBox, body }`: the visible area, and the SVG elements in it.
import { die, PALETTE, star } from './board.mjs';
import { GOLD, INK, iconAt, paint } from './glyphs.mjs';
import { lettering } from './lettering.mjs';

const HEART =
  'M32 56C13 43 5 32.5 5 21.5C5 13 11.6 7 19 7C24.6 7 29.4 10 32 14.8C34.6 10 39.4 7 45 7C52.4 7 59 13 59 21.5C59 32.5 51 43 32 56Z';
const LIFE_COLORS = {
  green: ['#8CF5BC', '#14C272'],
  yellow: ['#FFEFA6', '#FFC01E'],
  blue: ['#A9D0FF', '#3D87FF'],
  red: ['#FFA6A9', '#FF4557'],
};

/** A heart. Players have three lives, and lose one for each missed move. */
export function life(color) {
  const [definition, fill] = paint(LIFE_COLORS[color]);
  return {
    viewBox: [0, 0, 64, 64],
    body: `
      ${definition}<path d="${HEART}" fill="#fff" stroke="#fff" stroke-width="7" stroke-linejoin="round"/>
      <path d="${HEART}" fill="${fill}"/>
      <ellipse cx="18" cy="18.5" rx="6.5" ry="4.5" fill="#fff" opacity=".85" transform="rotate(-35 18 18.5)"/>`,
  };
}

export const lifeLost = {
  viewBox: [0, 0, 64, 64],
  body: `
    <path d="${HEART}" fill="#000" fill-opacity=".38" stroke="#fff" stroke-opacity=".55" stroke-width="4.5" stroke-linejoin="round"/>
    <path d="M33 15L26 26L36 32L30 43" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>`,
};

/** Rotates under a pawn that can be moved. Its dashes must be visible on white and on a cell of its own colour. */
export function highlight(color) {
  const [, darkest] = PALETTE[color].deep;
  const around = 2 * Math.PI * 40;
  const dashes = `stroke-dasharray="${(around / 6) * 0.62} ${(around / 6) * 0.38}" stroke-linecap="butt"`;
  return {
    viewBox: [0, 0, 96, 96],
    body: `
      <circle cx="48" cy="48" r="40" fill="#fff" opacity=".55"/>
      <circle cx="48" cy="48" r="40" fill="none" stroke="#fff" stroke-width="16"/>
      <circle cx="48" cy="48" r="40" fill="none" stroke="${darkest}" stroke-width="10" ${dashes}/>`,
  };
}

/** A bubble over a pawn's head, for the pawn's points. The app includes one without a colour, but doesn't show it. */
export function pointsBubble(color) {
  const { main, dark } = PALETTE[color] ?? { main: '#6B5BB5', dark: '#3F2F8A' };
  const shape = 'M60 3A28 28 0 0 1 71 56.7L60 72L49 56.7A28 28 0 0 1 60 3Z';
  return {
    viewBox: [0, 0, 120, 120],
    body: `
      <path d="${shape}" fill="#fff" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>
      <path d="${shape}" fill="${dark}"/>
      <circle cx="60" cy="31" r="25" fill="none" stroke="${main}" stroke-width="2.5"/>`,
  };
}

/** Replaces the pawns on a crowded cell while points are shown. */
export function sharedStar() {
  const [definition, fill] = paint(GOLD);
  return {
    viewBox: [0, 0, 64, 64],
    body: `
      ${definition}
      <polygon points="${star(32, 34, 25)}" fill="#fff" stroke="#fff" stroke-width="13" stroke-linejoin="round"/>
      <polygon points="${star(32, 36, 25)}" fill="#C77700" stroke="#C77700" stroke-width="6" stroke-linejoin="round"/>
      <polygon points="${star(32, 33.5, 25)}" fill="${fill}" stroke="${fill}" stroke-width="6" stroke-linejoin="round"/>`,
  };
}

/** The mark that a hopping pawn leaves behind. White, because the app tints it in the pawn's colour. */
export const hopTrail = {
  viewBox: [0, 0, 48, 48],
  body: `
    <circle cx="24" cy="24" r="21" fill="#fff" opacity=".35"/>
    <circle cx="24" cy="24" r="20" fill="none" stroke="#fff" stroke-width="4"/>
    <circle cx="24" cy="24" r="9" fill="#fff"/>`,
};

/** The shield that appears when a pawn reaches a safe cell. */
export function safeZone() {
  const [definition, fill] = paint(['#4FDB92', '#0A8A4E']);
  const shield = 'M48 9L80 20V45C80 65 67 79 48 87C29 79 16 65 16 45V20Z';
  return {
    viewBox: [0, 0, 96, 96],
    body: `
      ${definition}<path d="${shield}" fill="#fff" stroke="#fff" stroke-width="11" stroke-linejoin="round"/>
      <path d="${shield}" fill="${fill}" stroke="${fill}" stroke-width="3" stroke-linejoin="round"/>
      <path d="M48 9L80 20V45C80 65 67 79 48 87Z" fill="#fff" opacity=".13"/>
      <polygon points="${star(48, 46, 18)}" fill="#fff" stroke="#fff" stroke-width="5" stroke-linejoin="round"/>`,
  };
}

/** The button with the caption "Points": a pawn with its bubble. */
export function pointsButton(isSelected) {
  const color = isSelected ? INK : '#fff';
  const [definition, fill] = paint(isSelected ? GOLD : ['#3A2A6E', '#241547']);
  return {
    viewBox: [0, 0, 96, 96],
    body: `
      ${definition}
      <rect x="3" y="3" width="90" height="90" rx="26" fill="${fill}" stroke="#fff" stroke-opacity=".35" stroke-width="2.5"/>
      <g fill="${color}"><circle cx="36" cy="44" r="11"/>
      <path d="M30 53H42C43 61 47 66 52 71C55 76 53 79 48 79H24C19 79 17 76 20 71C25 66 29 61 30 53Z"/>
      <path d="M64 15A16 16 0 0 1 70 46L62 55L58 46A16 16 0 0 1 64 15Z"/></g>
      ${lettering('5', { x: 64, y: 38.5, size: 21, fill: isSelected ? '#FFD24A' : '#2E1C5C' })}`,
  };
}

/** The light behind the card of the player whose turn it is. The app shows it at less than a third of its opacity. */
export const turnGlow = {
  viewBox: [0, 0, 200, 200],
  body: `
    <defs><radialGradient id="glow"><stop offset="0" stop-color="#FFC23A"/>
    <stop offset=".45" stop-color="#FFC23A" stop-opacity=".85"/>
    <stop offset="1" stop-color="#FFD24A" stop-opacity="0"/></radialGradient></defs>
    <circle cx="100" cy="100" r="100" fill="url(#glow)"/>`,
};

/** A speech bubble with its pointer at the bottom, at the fraction `tail` of the width from the left. */
export function toolTip(width, height, tail = 0.5) {
  const x = width * tail;
  const shape = `M12 2H${width - 12}A10 10 0 0 1 ${width - 2} 12V${height - 19}A10 10 0 0 1 ${width - 12} ${height - 9}H${x + 8}L${x} ${height - 1.5}L${x - 8} ${height - 9}H12A10 10 0 0 1 2 ${height - 19}V12A10 10 0 0 1 12 2Z`;
  return {
    viewBox: [0, 0, width, height],
    body: `<path d="${shape}" fill="#fff" stroke="${INK}" stroke-opacity=".3" stroke-width="1.2" stroke-linejoin="round"/>`,
  };
}

export function autoRoll(isOn) {
  const [definition, fill] = paint(isOn ? ['#2FD08A', '#0C9A5A'] : ['#4A3A78', '#2C1E52']);
  const [knob, text] = isOn ? [165, 74] : [27, 118];
  return {
    viewBox: [0, 0, 192, 60],
    body: `
      ${definition}
      <rect x="1.5" y="1.5" width="189" height="57" rx="28.5" fill="${fill}" stroke="#fff" stroke-opacity=".4" stroke-width="3"/>
      <circle cx="${knob}" cy="31.5" r="21.5" fill="#000" opacity=".25"/>
      <circle cx="${knob}" cy="30" r="21.5" fill="#fff"/>
      ${iconAt('dice-five-fill', knob, 30, 32, isOn ? '#0C9A5A' : '#5A4A8C')}
      ${lettering('Auto roll', { x: text, y: 38.5, size: 24, weight: 'SemiBold' })}`,
  };
}

const BARS = { 0: '#8E93AA', 1: '#FF5A67', 2: '#FFC01E', 3: '#2FD08A' };
/** The number of filled bars (0 to 3) shows the connection quality. */
export function signalBars(filled) {
  const bar = (index) =>
    `<rect x="${14 + index * 25}" y="${60 - index * 20}" width="18" height="${24 + index * 20}" rx="6" fill="${index < filled ? BARS[filled] : '#fff'}" ${index < filled ? '' : 'opacity=".28"'}/>`;
  const cut = `
      <path d="M18 16L78 82" stroke="#000" stroke-width="16" stroke-linecap="round"/>
      <path d="M18 16L78 82" stroke="#FF5A67" stroke-width="8" stroke-linecap="round"/>`;
  return { viewBox: [0, 0, 96, 96], body: [0, 1, 2].map(bar).join('') + (filled ? '' : cut) };
}

/** A pawn as one flat shape, for small icons. */
export const pawnShape = (color) => ({
  viewBox: [0, 0, 58, 80],
  body: `
    <g fill="${color}"><circle cx="29" cy="19" r="18"/><rect x="13" y="34" width="32" height="9" rx="4.5"/>
    <path d="M19 40H39C40 53 45 58 52 64C58 71 56 78 48 79H10C2 78 0 71 6 64C13 58 18 53 19 40Z"/></g>`,
});

/** The die before a roll. It bears Torvex's mark, a star with a T. */
export function markedDie() {
  const [face, faceFill] = paint(['#7B5CF0', '#4526B8']);
  const [mark, markFill] = paint(GOLD);
  return {
    viewBox: [0, 0, 64, 64],
    body: `
      ${face}${mark}<rect x="3" y="6" width="58" height="57" rx="15" fill="${INK}" opacity=".16"/>
      <rect x="3" y="3" width="58" height="57" rx="15" fill="#2B1478"/>
      <rect x="3" y="2" width="58" height="54" rx="15" fill="${faceFill}"/>
      <rect x="4.2" y="3.2" width="55.6" height="51.6" rx="13.8" fill="none" stroke="#fff" stroke-opacity=".45" stroke-width="1.6"/>
      <polygon points="${star(32, 28.5, 15.5)}" fill="${markFill}" stroke="${markFill}" stroke-width="5" stroke-linejoin="round"/>
      <path d="M25.5 25H38.5M32 25V36.5" stroke="#4526B8" stroke-width="4.2" stroke-linecap="round"/>`,
  };
}

/** The background of the whole table: deep violet, a light from above, and the game's pieces as a faint pattern. */
export function tableBackground() {
  const pieces = ['dice-five', 'star', 'crown-simple', 'dice-three', 'diamond', 'spade'];
  let pattern = '';
  for (let row = 0; row < 13; row++)
    for (let column = 0; column < 6; column++) {
      const x = column * 76 + (row % 2 ? 38 : 0),
        y = row * 76 + 10;
      const name = pieces[(row * 5 + column * 2) % pieces.length];
      pattern += iconAt(`${name}-bold`, x, y, 26, '#fff', ((row * 37 + column * 53) % 50) - 25);
    }
  return {
    viewBox: [0, 0, 412, 916],
    body: `
      <defs><linearGradient id="night" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#2A1457"/>
      <stop offset=".5" stop-color="#3A1C78"/><stop offset="1" stop-color="#170C29"/></linearGradient>
      <radialGradient id="lamp" gradientUnits="userSpaceOnUse" cx="206" cy="458" r="470">
      <stop offset="0" stop-color="#7A4BE0" stop-opacity=".75"/>
      <stop offset="1" stop-color="#7A4BE0" stop-opacity="0"/></radialGradient></defs>
      <rect width="412" height="916" fill="url(#night)"/><rect width="412" height="916" fill="url(#lamp)"/>
      <g opacity=".055">${pattern}</g>`,
  };
}

/** Light from above on the winner's name, as wide as the screen. */
export function resultLight() {
  const rays = Array.from({ length: 9 }, (_, index) => {
    const x = -60 + index * 60;
    return `<path d="M180 -60L${x - 14} 200H${x + 22}Z"/>`;
  }).join('');
  return {
    viewBox: [0, 0, 360, 200],
    body: `
      <defs><linearGradient id="fall" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#8B5CF6" stop-opacity=".75"/>
      <stop offset="1" stop-color="#8B5CF6" stop-opacity="0"/></linearGradient>
      <linearGradient id="ray" gradientUnits="userSpaceOnUse" x1="0" x2="0" y1="0" y2="200">
      <stop offset="0" stop-color="#fff" stop-opacity=".28"/>
      <stop offset=".9" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>
      <rect width="360" height="200" fill="url(#fall)"/><g fill="url(#ray)">${rays}</g>`,
  };
}

/** For the winner, in the dialog with the result. */
export function threeStars() {
  const [definition, fill] = paint(GOLD);
  const one = (x, y, size, turn) => `
      <g transform="translate(${x} ${y}) rotate(${turn})">
      <polygon points="${star(0, 3, size)}" fill="#C77700" stroke="#C77700" stroke-width="9" stroke-linejoin="round"/>
      <polygon points="${star(0, 0, size)}" fill="${fill}" stroke="${fill}" stroke-width="9" stroke-linejoin="round"/></g>`;
  return {
    viewBox: [0, 0, 200, 120],
    body: `${definition}${one(42, 72, 26, -14)}${one(158, 72, 26, 14)}${one(100, 54, 40, 0)}`,
  };
}

/** A coloured pill with one word, for a player's row in the table of results. */
export function badge(text) {
  const [definition, fill] = paint(['#4FDB92', '#0A8A4E']);
  return {
    viewBox: [0, 0, 180, 42],
    body: `
      ${definition}<rect width="180" height="42" rx="21" fill="${fill}"/>
      ${lettering(text, { x: 90, y: 30, size: 25 })}`,
  };
}

/** A round seal with a word across it, shown with the table of results. */
export function stamp(text) {
  const [definition, fill] = paint(['#4FDB92', '#0A8A4E']);
  const teeth = Array.from({ length: 32 }, (_, index) => {
    const angle = (index * Math.PI) / 16,
      radius = index % 2 ? 62 : 69;
    return `${(72 + radius * Math.cos(angle)).toFixed(1)},${(72 + radius * Math.sin(angle)).toFixed(1)}`;
  });
  return {
    viewBox: [0, 0, 144, 144],
    body: `
      ${definition}
      <polygon points="${teeth.join(' ')}" fill="${fill}" stroke="${fill}" stroke-width="4" stroke-linejoin="round"/>
      <circle cx="72" cy="72" r="52" fill="none" stroke="#fff" stroke-opacity=".6" stroke-width="2.5"/>
      <polygon points="${star(72, 44, 11)}" fill="#fff"/><polygon points="${star(72, 102, 11)}" fill="#fff"/>
      <rect x="0" y="56" width="144" height="33" rx="8" fill="#075434"/>
      <rect x="0" y="54" width="144" height="32" rx="8" fill="#fff"/>
      ${lettering(text, { x: 72, y: 76.5, size: 19.5, fill: '#0A8A4E' })}`,
  };
}

export function randomnessCertificate() {
  const [definition, fill] = paint(GOLD);
  const line = (text, y, size, weight, color = '#3B2A6E') => lettering(text, { x: 295, y, size, weight, fill: color });
  return {
    viewBox: [0, 0, 590, 404],
    body: `
      ${definition}<rect width="590" height="404" rx="14" fill="#FFFDF5"/>
      <rect x="14" y="14" width="562" height="376" rx="8" fill="none" stroke="${fill}" stroke-width="6"/>
      <rect x="24" y="24" width="542" height="356" rx="4" fill="none" stroke="#C9A34A" stroke-width="1.5"/>
      ${line('Random Number Generator', 84, 32, 'Bold')}
      ${line('How the die of Zave Quorvane is rolled', 116, 18, 'Medium', '#8A6A1E')}
      <path d="M195 138H395" stroke="#C9A34A" stroke-width="2"/>
      ${line('Every roll comes from the secure random source', 178, 19, 'Regular')}
      ${line('of the game’s server. All six faces are equally likely.', 206, 19, 'Regular')}
      ${line('No player, clock or earlier roll has any influence.', 234, 19, 'Regular')}
      <g transform="translate(240 258) scale(1.7)">${die(6).body}</g>`,
  };
}
