// The "self emojis" of the emoji chat: animated faces with which players show their own mood during a match. Also the
// stickers, which are still pictures.
import { keyframes, lottieDocument } from './animations.mjs';
import { bothWays, cycle, imageAsset, imageLayer, sparkle, wave } from './gameAnimations.mjs';
import { lettering } from './lettering.mjs';
import { emoji, emojiAt } from './pictures.mjs';

// Times are in frames, of which 60 are shown per second.
const SIZE = 200;
const LENGTH = 150;
const LAST_FRAME = LENGTH - 1;
/** The face pops up until this frame. Then its own motion begins, and the pictures around it appear. */
const POPPED_UP = 14;
const MIDDLE = [100, 104];

/** The scale at which an image is `size` units wide. */
const scaleTo = (image, size) => bothWays((size / image.w) * 100);

/** A small picture that moves past the face and fades. */
const passing = (image, from, to, start, length, size) =>
  imageLayer(image, {
    start,
    end: start + length,
    position: keyframes([start, from, 'out'], [start + length, to]),
    scale: keyframes([start, bothWays(0), 'back'], [start + length * 0.35, scaleTo(image, size)]),
    opacity: keyframes([start + length * 0.6, 100], [start + length - 1, 0]),
  });

/** Makes `count` layers, one every `interval` frames. `make` receives the layer's first frame and its index. */
const repeat = (count, interval, make) =>
  Array.from({ length: count }, (_, index) => make(POPPED_UP + index * interval, index));

// Motions of the face
const sideways = (distance) => [MIDDLE[0] + distance, MIDDLE[1]];
const shiver = (distance, interval = 4) => ({
  position: cycle(POPPED_UP, LAST_FRAME, interval, [sideways(-distance), sideways(distance)]),
});
const rock = (angle, interval) => ({ rotation: cycle(POPPED_UP, LAST_FRAME, interval, [0, -angle, 0, angle]) });
const bounce = (interval, to) => ({ position: cycle(POPPED_UP, LAST_FRAME, interval, [MIDDLE, to]) });
const pulse = (interval, percent) => ({
  scale: cycle(POPPED_UP, LAST_FRAME, interval, [bothWays(100), bothWays(percent)]),
});

/** By name in the emoji pack. `around` makes the layers around the face from images of the `companions`. */
const SELF_EMOJIS = {
  sm_evil: {
    face: 'smiling-face-with-horns',
    motion: { ...rock(10, 7), ...pulse(14, 108) },
    companions: ['fire'],
    around: ([fire]) =>
      repeat(6, 18, (start, index) =>
        passing(fire, [index % 2 ? 168 : 32, 168], [index % 2 ? 182 : 18, 78], start, 44, 44),
      ),
  },
  sm_angry: {
    face: 'enraged-face',
    motion: { ...shiver(3), ...rock(5, 6) },
    companions: ['dashing-away', 'anger-symbol'],
    around: ([steam, anger]) => [
      ...repeat(4, 30, (start) => passing(anger, [152, 46], [160, 36], start, 28, 44)),
      ...repeat(4, 30, (start) => passing(steam, [164, 96], [192, 88], start + 8, 26, 42)),
    ],
  },
  sm_cry: {
    face: 'loudly-crying-face',
    motion: { ...rock(4, 10), ...bounce(10, [100, 110]) },
    companions: ['droplet'],
    around: ([drop]) =>
      repeat(10, 12, (start, index) =>
        passing(drop, [index % 2 ? 146 : 54, 104], [index % 2 ? 188 : 12, 178], start, 34, 28),
      ),
  },
  sm_happy: {
    face: 'beaming-face-with-smiling-eyes',
    motion: { ...rock(8, 12), ...bounce(12, [100, 84]) },
    companions: [],
    around: () =>
      repeat(6, 18, (start, index) =>
        sparkle([26, 176, 40, 164, 22, 180][index], [60, 50, 150, 142, 100, 96][index], 20, start, 34),
      ),
  },
  sm_relief: {
    face: 'relieved-face',
    motion: { ...rock(5, 28), ...pulse(28, 107) },
    companions: ['dashing-away'],
    around: ([sigh]) => repeat(3, 42, (start) => passing(sigh, [132, 142], [186, 152], start, 40, 52)),
  },
  sm_ouch: {
    face: 'face-with-head-bandage',
    motion: { rotation: keyframes([POPPED_UP, 0, 'out'], [20, -22], [34, 14], [48, -8], [62, 5], [76, 0]) },
    companions: ['collision', 'star'],
    around: ([bang, star]) => [
      passing(bang, [136, 48], [138, 46], 12, 26, 84),
      ...repeat(7, 15, (start, index) =>
        passing(star, [40 + index * 4, 44], [168 - index * 4, 36 + (index % 2) * 14], start + 16, 34, 30),
      ),
    ],
  },
  sm_shocked: {
    face: 'face-screaming-in-fear',
    motion: {
      ...shiver(4, 3),
      scale: keyframes(
        [POPPED_UP, bothWays(100)],
        [24, bothWays(80), 'back'],
        [38, bothWays(118)],
        [LAST_FRAME, bothWays(112)],
      ),
    },
    companions: [],
    around: () =>
      repeat(3, 24, (start) =>
        wave(100, 104, 90, 200, { start: start + 16, end: start + 42, color: '#9BC4FF', width: 9 }),
      ),
  },
  sm_anxious: {
    face: 'anxious-face-with-sweat',
    motion: shiver(2.5, 5),
    companions: ['droplet'],
    around: ([drop]) =>
      repeat(5, 24, (start, index) =>
        passing(drop, [index % 2 ? 158 : 44, 58], [index % 2 ? 170 : 30, 140], start, 36, 30),
      ),
  },
};

export const selfEmojiNames = Object.keys(SELF_EMOJIS);

/** The still picture from which players choose the emoji. */
export const previewOf = (name) => emoji(SELF_EMOJIS[name].face);

export async function selfEmoji(name) {
  const { face: faceName, motion, companions, around } = SELF_EMOJIS[name];
  const face = await imageAsset('face', emoji(faceName), 224);
  const images = await Promise.all(companions.map((companion) => imageAsset(companion, emoji(companion), 96)));
  // At 100 percent, the face is 140 units wide.
  const faceScale = (percent) => scaleTo(face, 1.4 * percent);
  // The motion may scale the face as well: those keyframes follow after the face has popped up.
  const { scale, ...otherMotion } = motion;
  const laterFrames = scale ? scale.k.filter(({ t: frame }) => frame > POPPED_UP) : [];
  const popUpAndMove = keyframes(
    [0, bothWays(0), 'back'],
    [POPPED_UP, faceScale(100)],
    ...laterFrames.map(({ t: frame, s: [percent] }) => [frame, faceScale(percent)]),
  );
  return {
    ...lottieDocument(name, SIZE, SIZE, LENGTH, [
      ...around(images),
      imageLayer(face, { position: MIDDLE, ...otherMotion, scale: popUpAndMove }),
    ]),
    assets: [face, ...images],
  };
}

export const stickers = {
  st_yesss: {
    viewBox: [0, 0, 128, 128],
    body: `
      ${emojiAt('party-popper', 28, 96, 50)}${emojiAt('party-popper', 100, 96, 50, 90)}
      ${emojiAt('partying-face', 64, 78, 78)}<g transform="rotate(-7 64 30)">
      <rect x="10" y="10" width="108" height="36" rx="18" fill="#5B2FC4"/>
      <rect x="10" y="6" width="108" height="36" rx="18" fill="#FFC01E"/>
      ${lettering('YESSS!', { x: 64, y: 33, size: 25, fill: '#2B1B77' })}</g>`,
  },
};
