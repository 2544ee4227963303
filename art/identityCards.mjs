// Identity cards and pictures around them, for the screens on which players prove who they are. The cards are invented:
// real emblems, logos and layouts must not be copied.
import { lettering } from './lettering.mjs';
import { emojiAt, gradient, iconAt, withUniqueIds } from './pictures.mjs';

/** A bar that stands for a line of text. */
const line = (x, y, width, color, height = 6) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${height / 2}" fill="${color}"/>`;

const LOOKS = {
  aadhaar: { band: ['#FFB15C', '#F07F1F'], sign: 'fingerprint-bold', ink: '#F07F1F' },
  voter: { band: ['#74ADFF', '#2F7CFF'], sign: 'check-square-offset-bold', ink: '#2F7CFF' },
  licence: { band: ['#4FDB92', '#12B76A'], sign: 'steering-wheel-bold', ink: '#12B76A' },
  pan: { band: ['#5CC8D9', '#1A93A8'], sign: 'seal-check-bold', ink: '#1A93A8' },
  plain: { band: ['#A78BFA', '#6D4FE0'], sign: 'seal-check-bold', ink: '#6D4FE0' },
};

/** A card, 160 x 104: a portrait, a few lines, and an icon for its purpose. */
const card = (kind) => {
  const { band, sign, ink } = LOOKS[kind];
  return withUniqueIds(`<defs>${gradient('band', ...band)}<clipPath id="card"><rect width="160" height="104" rx="12"/></clipPath></defs>
<rect y="3" width="160" height="104" rx="12" fill="#1B1147" opacity=".25"/><rect width="160" height="104" rx="12" fill="#fff"/>
<g clip-path="url(#card)"><rect width="160" height="26" fill="url(#band)"/></g>${line(12, 10, 74, '#fff')}
<rect x="12" y="38" width="42" height="52" rx="7" fill="#E9E4F7"/>${iconAt('user-fill', 33, 64, 40, '#8F83B5')}
${line(66, 42, 60, '#4B4368')}${line(66, 57, 44, '#B9B1D0')}${line(66, 72, 50, '#B9B1D0')}${iconAt(sign, 137, 76, 30, ink)}`);
};
export const idCard = (kind) => ({ viewBox: [-4, -4, 168, 116], body: card(kind) });

const cardAt = (drawing, x, y, scale, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(-80 -52)">${drawing}</g>`;

/** A card with an emoji at its corner: 128 x 128. */
export const cardWith = (companion) => ({
  viewBox: [0, 0, 128, 128],
  body: `${cardAt(card('plain'), 64, 62, 0.66, -5)}${emojiAt(companion, 98, 92, 46)}`,
});

/** A card without data, while it loads or when it could not be read. */
const blankCard = (corner) => ({
  viewBox: [0, 0, 128, 128],
  body: `<rect x="6" y="27" width="117" height="73" rx="10" fill="#3A2760" stroke="#6B55A0" stroke-width="1.5"/>
<rect x="16" y="41" width="28" height="34" rx="5" fill="#6B55A0"/>${line(54, 43, 56, '#8B77BD', 5)}
${line(54, 56, 42, '#6B55A0', 5)}${line(54, 69, 48, '#6B55A0', 5)}${line(16, 85, 80, '#54407F', 5)}${corner}`,
});
export const shimmerCard = blankCard('');
export const errorInfoCard = blankCard(
  `
    <circle cx="106" cy="96" r="19" fill="#170C29"/><circle cx="106" cy="96" r="16" fill="#F23B4B"/>
    ${iconAt('x-bold', 106, 96, 20, '#fff')}`,
);

/** A glow behind a card: 260 x 260. */
export const halo = {
  viewBox: [0, 0, 260, 260],
  body: `<defs><radialGradient id="halo"><stop offset="0" stop-color="#8B5CF6" stop-opacity=".42"/>
<stop offset="1" stop-color="#8B5CF6" stop-opacity="0"/></radialGradient></defs><circle cx="130" cy="130" r="130" fill="url(#halo)"/>
${[62, 92, 122].map((radius, index) => `<circle cx="130" cy="130" r="${radius}" fill="none" stroke="#C9B8FF" stroke-opacity="${0.22 - index * 0.06}" stroke-width="1.5"/>`).join('')}`,
};

/** The emblem at the top of a document, a column on a base: 27 x 39. */
export const column = {
  viewBox: [0, 0, 27, 39],
  body: `
    <g fill="#E8C873">
    <path d="M13.5 1L16 6.2L21.6 7L17.5 11L18.5 16.600L13.500 14L8.500 16.600L9.500 11L5.400 7L11 6.200Z"/>
    <rect x="6" y="18.500" width="15" height="3" rx="1.200"/>
    <path d="M8.500 23h2.400v8.500h-2.400zM12.300 23h2.400v8.500h-2.400zM16.100 23h2.400v8.500h-2.400z"/>
    <rect x="4.500" y="33" width="18" height="2.400" rx="1"/>
    <rect x="2.500" y="36.300" width="22" height="2.400" rx="1"/></g>`,
};
export const fingerprint = {
  viewBox: [0, 0, 36, 36],
  body: `<circle cx="18" cy="18" r="18" fill="#FFEFDD"/>${iconAt('fingerprint-bold', 18, 18, 26, '#F07F1F')}`,
};

/** A voter ID that is too blurred to read, as the background of the fields for photos of it. */
const blurredCard = (content) => ({
  viewBox: [0, 0, 140, 96],
  body: `
    <rect width="140" height="96" fill="#CFC7E4"/><rect x="9" y="9" width="122" height="78" rx="9" fill="#ECE8F7"/>
    ${content}`,
});
/** A blurred rectangle, made of three translucent ones. */
const blurredArea = (x, y, width, height, opacity = 0.5) =>
  [0, 2, 4]
    .map(
      (margin) =>
        `<rect x="${x - margin}" y="${y - margin}" width="${width + margin * 2}" height="${height + margin * 2}" rx="${4 + margin}" fill="#8479A8" opacity="${opacity / 2.2}"/>`,
    )
    .join('');
export const voterFront = blurredCard(
  blurredArea(20, 32, 28, 38) +
    blurredArea(20, 17, 100, 6, 0.7) +
    blurredArea(62, 36, 54, 5) +
    blurredArea(62, 50, 40, 5) +
    blurredArea(62, 64, 48, 5),
);
export const voterBack = blurredCard(
  blurredArea(22, 20, 94, 5) +
    blurredArea(22, 34, 80, 5) +
    blurredArea(22, 48, 88, 5) +
    blurredArea(22, 66, 42, 9, 0.7) +
    blurredArea(92, 62, 22, 14),
);

/** One side of a voter ID with its title and a tick. */
const side = (x, y, title, drawing) => `
    ${lettering(title, { x: x + 72, y: y + 118, size: 12, weight: 'SemiBold', fill: '#111835' })}
    <rect x="${x}" y="${y}" width="144" height="98" rx="10" fill="#fff" stroke="#12B76A" stroke-width="2"/>${drawing}
    <circle cx="${x + 140}" cy="${y + 4}" r="12" fill="#12B76A"/>${iconAt('check-bold', x + 140, y + 4, 15, '#fff')}`;
const backOfCard = `
  <g transform="translate(180 98)">${line(0, 0, 112, '#4B4368')}${line(0, 15, 96, '#B9B1D0')}
  ${line(0, 30, 104, '#B9B1D0')}<rect y="46" width="64" height="15" rx="4" fill="#E1EDFF"/>
  <rect x="84" y="42" width="24" height="24" rx="4" fill="#8F83B5"/></g>`;
/** Both sides of a voter ID, as they should be photographed. */
export const voterGuide = {
  viewBox: [0, 0, 328, 240],
  body: `
    <rect width="328" height="240" rx="14" fill="#EEEAFF"/>
    ${side(14, 80, 'Front Side', cardAt(card('voter'), 86, 129, 0.8))}${side(168, 80, 'Back Side', backOfCard)}
    ${lettering('Sharp, whole and without glare', { x: 164, y: 50, size: 14, weight: 'SemiBold', fill: '#111835' })}`,
};

// Photos of a PAN card (a taxpayer's card): good, cut off and blurred. The glare is laid over a good one.
const cut = { viewBox: [0, 0, 168, 104], body: `<g transform="translate(44 0)">${card('pan')}</g>` };
const blurry = {
  viewBox: [-4, -4, 168, 116],
  body: `
    <rect width="160" height="104" rx="12" fill="#F3F1FA"/><rect width="160" height="28" rx="12" fill="#A9DCE5"/>
    ${blurredArea(16, 42, 34, 44)}${blurredArea(68, 44, 54, 5)}${blurredArea(68, 59, 40, 5)}${blurredArea(68, 74, 46, 5)}${blurredArea(128, 66, 16, 16)}`,
};
const glare = {
  viewBox: [-4, -4, 168, 116],
  body: `
    <path d="M62 0H104L66 104H24Z" fill="#fff" opacity=".85"/>
    <path d="M114 0H126L88 104H76Z" fill="#fff" opacity=".7"/>`,
};
export const panSamples = { good: idCard('pan'), cut, blurry, glare };

const tile = (content, colour) => ({
  viewBox: [0, 0, 42, 42],
  body: `<rect width="42" height="42" rx="7" fill="${colour}"/>${content}`,
});
/** Small details that the app adds to the picture of a verified card. */
export const cardMarks = {
  hologram: {
    viewBox: [0, 0, 42, 42],
    body: `
      <defs><linearGradient id="shimmer" x1="0" y1="0" x2="1" y2="1"><stop offset="0" stop-color="#8FE3F2"/>
      <stop offset=".5" stop-color="#C9B8FF"/><stop offset="1" stop-color="#FFC9E3"/></linearGradient></defs>
      <rect width="42" height="42" rx="7" fill="url(#shimmer)"/>${iconAt('seal-check-bold', 21, 21, 28, '#fff')}`,
  },
  photo: tile(iconAt('user-fill', 21, 23, 34, '#8F83B5'), '#E9E4F7'),
  chip: tile(
    `
      <g stroke="#A87400" stroke-width="1.800" fill="none"><rect x="14" y="13" width="14" height="16" rx="4"/>
      <path d="M0 15H14M0 27H14M28 15H42M28 27H42M21 0V13M21 29V42"/></g>`,
    '#FFCF4D',
  ),
};
