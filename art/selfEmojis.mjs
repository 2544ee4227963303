// Emojis with which players show their own mood: animated faces.
import { doc, key } from './animations.mjs';
import { all, asset, beat, shown, sparkle, wave } from './gameAnimations.mjs';
import { lettering } from './lettering.mjs';
import { emoji, put } from './pictures.mjs';

const SIZE = 200;
const LENGTH = 150;
const MIDDLE = [100, 104];
const GONE = LENGTH - 1;

const scaled = (image, size) => all((size / image.w) * 100);

/** A small picture that moves past the face. */
const passing = (image, [x, y], [toX, toY], start, length, size) =>
  shown(image, {
    ip: start,
    op: start + length,
    p: key([start, [x, y], 'out'], [start + length, [toX, toY]]),
    s: key([start, all(0), 'back'], [start + length * 0.35, scaled(image, size)]),
    o: key([start + length * 0.6, 100], [start + length - 1, 0]),
  });
const again = (count, every, make) => Array.from({ length: count }, (_, at) => make(14 + at * every, at));

const around = (step) => [MIDDLE[0] + step, MIDDLE[1]];
const shiver = (step, every = 4) => ({ p: beat(14, GONE, every, [around(-step), around(step)]) });
const rock = (angle, every) => ({ r: beat(14, GONE, every, [0, -angle, 0, angle]) });

/** The emoji of the face, its motion, the names of the pictures around it, and a function that makes their layers. */
const FACES = {
  sm_evil: [
    'smiling-face-with-horns',
    { ...rock(10, 7), s: beat(14, GONE, 14, [all(100), all(108)]) },
    ['fire'],
    ([fire]) => again(6, 18, (at, n) => passing(fire, [n % 2 ? 168 : 32, 168], [n % 2 ? 182 : 18, 78], at, 44, 44)),
  ],
  sm_angry: [
    'enraged-face',
    { ...shiver(3), ...rock(5, 6) },
    ['dashing-away', 'anger-symbol'],
    ([steam, anger]) => [
      ...again(4, 30, (at) => passing(anger, [152, 46], [160, 36], at, 28, 44)),
      ...again(4, 30, (at) => ({ ...passing(steam, [164, 96], [192, 88], at + 8, 26, 42) })),
    ],
  ],
  sm_cry: [
    'loudly-crying-face',
    { ...rock(4, 10), p: beat(14, GONE, 10, [MIDDLE, [100, 110]]) },
    ['droplet'],
    ([drop]) => again(10, 12, (at, n) => passing(drop, [n % 2 ? 146 : 54, 104], [n % 2 ? 188 : 12, 178], at, 34, 28)),
  ],
  sm_happy: [
    'beaming-face-with-smiling-eyes',
    { ...rock(8, 12), p: beat(14, GONE, 12, [MIDDLE, [100, 84]]) },
    [],
    () => again(6, 18, (at, n) => sparkle([26, 176, 40, 164, 22, 180][n], [60, 50, 150, 142, 100, 96][n], 20, at, 34)),
  ],
  sm_relief: [
    'relieved-face',
    { ...rock(5, 28), s: beat(14, GONE, 28, [all(100), all(107)]) },
    ['dashing-away'],
    ([sigh]) => again(3, 42, (at) => passing(sigh, [132, 142], [186, 152], at, 40, 52)),
  ],
  sm_ouch: [
    'face-with-head-bandage',
    { r: key([14, 0, 'out'], [20, -22], [34, 14], [48, -8], [62, 5], [76, 0]) },
    ['collision', 'star'],
    ([bang, star]) => [
      passing(bang, [136, 48], [138, 46], 12, 26, 84),
      ...again(7, 15, (at, n) => passing(star, [40 + n * 4, 44], [168 - n * 4, 36 + (n % 2) * 14], at + 16, 34, 30)),
    ],
  ],
  sm_shocked: [
    'face-screaming-in-fear',
    { ...shiver(4, 3), s: key([14, all(100)], [24, all(80), 'back'], [38, all(118)], [GONE, all(112)]) },
    [],
    () => again(3, 24, (at) => wave(100, 104, 90, 200, { start: at + 16, end: at + 42, color: '#9BC4FF', width: 9 })),
  ],
  sm_anxious: [
    'anxious-face-with-sweat',
    shiver(2.5, 5),
    ['droplet'],
    ([drop]) => again(5, 24, (at, n) => passing(drop, [n % 2 ? 158 : 44, 58], [n % 2 ? 170 : 30, 140], at, 36, 30)),
  ],
};

export const selfEmojiNames = Object.keys(FACES);

export const pictureOf = (name) => emoji(FACES[name][0]);

export async function selfEmoji(name) {
  const [picture, moves, others, beside] = FACES[name];
  const face = await asset('face', emoji(picture), 224);
  const images = await Promise.all(others.map((other) => asset(other, emoji(other), 96)));
  const { s, ...way } = moves;
  const size = (value) => scaled(face, 1.4 * value)[0];
  // The face pops up first, then starts its own motion.
  const steps = s ? s.k.filter(({ t }) => t > 14) : [];
  const popped = key(
    [0, all(0), 'back'],
    [14, all(size(100))],
    ...steps.map(({ t, s: [value] }) => [t, all(size(value))]),
  );
  return {
    ...doc(name, SIZE, SIZE, LENGTH, [...beside(images), shown(face, { p: MIDDLE, ...way, s: popped })]),
    assets: [face, ...images],
  };
}

/** Stickers are still pictures. */
export const stickers = {
  st_yesss: {
    box: [0, 0, 128, 128],
    body: `${put('party-popper', 28, 96, 50)}${put('party-popper', 100, 96, 50, 90)}${put('partying-face', 64, 78, 78)}<g transform="rotate(-7 64 30)"><rect x="10" y="10" width="108" height="36" rx="18" fill="#5B2FC4"/><rect x="10" y="6" width="108" height="36" rx="18" fill="#FFC01E"/>${lettering('YESSS!', { x: 64, y: 33, size: 25, fill: '#2B1B77' })}</g>`,
  },
};
