// Small pictures made from one-colour icons: plain ones, round buttons, coloured medals.
// A drawing is `{ viewBox, body }`: the visible area, and the SVG elements in it.
import { iconPath } from './pictures.mjs';

// Colours. A pair is a gradient from top to bottom.
export const LAVENDER = '#CDBDF5';
export const GOLD = ['#FFE27A', '#FFB300'];
export const VIOLET = ['#8B5CF6', '#5B2FC4'];
export const GREEN = ['#3DDC97', '#0FA765'];
export const RED = ['#FF7B7F', '#E02E44'];
export const BLUE = ['#74ADFF', '#2F6FEF'];
export const GREY = ['#C9CCDA', '#8E93AA'];
export const INK = '#1B1147';

let gradientCount = 0;
/** Returns [definition, fill]. Several colours become a gradient, whose definition must be part of the drawing. */
export function paint(colors, top = 0, bottom = 1, units = 'objectBoundingBox') {
  if (typeof colors === 'string') return ['', colors];
  const id = `paint${gradientCount++}`;
  const stops = colors
    .map((color, index) => `<stop offset="${index / (colors.length - 1)}" stop-color="${color}"/>`)
    .join('');
  const place = `gradientUnits="${units}" x1="0" x2="0" y1="${top}" y2="${bottom}"`;
  return [`<defs><linearGradient id="${id}" ${place}>${stops}</linearGradient></defs>`, `url(#${id})`];
}

/** An icon of the icon set with its centre at x, y. */
export function iconAt(name, x, y, size, color = '#fff', turn = 0) {
  const [definition, fill] = paint(color, 16, 240, 'userSpaceOnUse');
  const scale = size / 256;
  const shape = iconPath(name).replaceAll('currentColor', fill);
  return `
    ${definition}<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale}) translate(-128 -128)">${shape}</g>`;
}

const picture = (body, size = 96) => ({ viewBox: [0, 0, size, size], body });

export const glyph = (name, color = '#fff', turn = 0) => picture(iconAt(name, 48, 48, 96, color, turn));

/** A two-tone icon with light lines, for menu rows and messages about the connection. */
export function duotone(name, line = '#fff', tone = '#8B5CF6') {
  const [back, ...front] = iconPath(`${name}-duotone`)
    .match(/<path[^>]*\/>/g)
    .sort((a) => (a.includes('opacity') ? -1 : 1));
  const toned = back.replace(/opacity="\.2"/, `fill="${tone}" opacity=".75"`);
  return { viewBox: [0, 0, 256, 256], body: `${toned}<g fill="${line}">${front.join('')}</g>` };
}

/** A round button: dark with a light edge, so that it is visible on any background. */
export const roundButton = (name, { fill = '#140B26', edge = '#FFFFFF', color = '#fff', size = 48 } = {}) =>
  picture(
    `
      <circle cx="48" cy="48" r="46.5" fill="${fill}"/>
      <circle cx="48" cy="48" r="46" fill="none" stroke="${edge}" stroke-opacity=".22" stroke-width="2"/>
      ${iconAt(name, 48, 48, size, color)}`,
  );

/** A coloured coin with an icon on it. `rim` is the colour of its lower edge. */
export function medal(name, colors, { color = '#fff', rim = colors[1], size = 54 } = {}) {
  const [definition, fill] = paint(colors);
  return picture(
    `
      ${definition}<circle cx="48" cy="50.5" r="44" fill="${rim}"/>
      <circle cx="48" cy="50.5" r="44" fill="${INK}" opacity=".3"/><circle cx="48" cy="46" r="44" fill="${fill}"/>
      <path d="M10 38A40 40 0 0 1 40 7.5" fill="none" stroke="#fff" stroke-opacity=".5" stroke-width="4" stroke-linecap="round"/>
      ${iconAt(name, 48, 48.5, size, INK).replaceAll(`fill="${INK}"`, `fill="${INK}" opacity=".25"`)}
      ${iconAt(name, 48, 46, size, color)}`,
  );
}
