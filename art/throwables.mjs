/**
 * Things that players throw at each other in the emoji chat, as Lottie animations. An animation covers the board with
 * its players, and the object flies from one player's picture to another's.
 *
 * `THROWS` has a function for each object. It draws the images, which takes a while, and returns a function that makes
 * the animation for any two places: `(from, to) => document`. Times are in frames, of which 60 are shown per second. In
 * most throws, the object leaves at START and arrives at HIT.
 */
import { keyframes, layer, lottieDocument } from './animations.mjs';
import { bothWays, cycle, imageAsset, imageLayer, sparkle, wave } from './gameAnimations.mjs';
import { emoji, emojiAt } from './pictures.mjs';

const WIDTH = 356;
const HEIGHT = 530;

/** The centres of the players' pictures, by the number of their corner, as in the emoji pack's file names. */
export const CORNERS = { 1: [71, 69], 2: [285, 69], 3: [71, 435], 4: [285, 435] };

/** How far an effect may reach around a player's picture: the upper pictures are only that far from the edge. */
const MAX_REACH = 68;

// The numbers of three hidden layers, which only have a position: the thrower's picture, the target's, and the point
// that flies between them. All visible layers are attached to one of them, so that animations for different places
// hardly differ and can be stored as short differences.
const THROWER = 101;
const TARGET = 102;
const FLIGHT = 110;

const anchor = (number, transform) => {
  const { shapes, ...hidden } = layer('anchor', [], transform);
  return { ...hidden, ty: 3, ind: number };
};
const attachTo = (parent) => (visibleLayer) => ({ ...visibleLayer, parent });
const attachToThrower = attachTo(THROWER);
const attachToTarget = attachTo(TARGET);

const flight = (from, to, start, end, number = FLIGHT) =>
  anchor(number, { position: keyframes([start, from, 'linear'], [end, to]) });
/** Positions along the curve of a thrown ball, relative to its straight flight. */
const arc = (start, end, height) =>
  keyframes(
    ...[0, 1, 2, 3, 4, 5, 6].map((step) => {
      const progress = step / 6;
      return [start + progress * (end - start), [0, -4 * height * progress * (1 - progress)], 'linear'];
    }),
  );

/** The scale at which an image is `size` units wide. */
const scaleTo = (image, size) => bothWays((size / image.w) * 100);
const degrees = ([fromX, fromY], [toX, toY]) => (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI;
/** The point on the way that is `distance` away from `to`. */
const pointBefore = (from, to, distance) => {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  return to.map((value, axis) => Math.round(value - ((value - from[axis]) / length) * distance));
};

/** Pieces that fly off the target in all directions, up to `reach`, and then fall by `drop`. */
const scattered = (image, { count, start, length, reach, size, drop = 30, turn = 160 }) =>
  Array.from({ length: count }, (_, index) => {
    const angle = ((index + 0.35) / count) * 2 * Math.PI;
    const distance = reach * (index % 2 ? 0.75 : 1);
    const [x, y] = [Math.round(Math.cos(angle) * distance), Math.round(Math.sin(angle) * distance * 0.8)];
    const end = start + length;
    return attachToTarget(
      imageLayer(image, {
        start,
        end,
        position: keyframes([start, [0, 0], 'out'], [start + length * 0.55, [x, y], 'in'], [end, [x * 1.1, y + drop]]),
        rotation: keyframes([start, 0, 'linear'], [end, index % 2 ? turn : -turn]),
        scale: keyframes(
          [start, bothWays(10), 'out'],
          [start + length * 0.3, scaleTo(image, size)],
          [end, scaleTo(image, size * 0.7)],
        ),
        opacity: keyframes([end - 14, 100], [end, 0]),
      }),
    );
  });

const impact = (start, color = '#FFFFFF', size = 110) =>
  attachToTarget(wave(0, 0, 25, size, { start, end: start + 20, color, width: 14 }));

const throwDocument = (name, length, layers, assets) => ({
  ...lottieDocument(name, WIDTH, HEIGHT, length, layers),
  assets,
});

const THROWS = {
  /** Three knives, one after another. They stick and quiver. */
  async tw_knife() {
    const knife = await imageAsset('knife', emoji('kitchen-knife'), 128);
    const flash = await imageAsset('hit', emoji('collision'), 96);
    const LENGTH = 132;
    return (from, to) => {
      // The emoji's blade points to the lower right.
      const aim = degrees(from, to) - 45;
      // Each knife has its own angle and place, so that all three can be seen.
      const knives = [0, 1, 2].map((count) => {
        const start = 8 + count * 14;
        const lean = [0, -24, 22][count];
        const hit = start + 26;
        const [hitX, hitY] = pointBefore(from, to, 26);
        const hitPoint = [hitX + [0, -15, 15][count], hitY + [0, 9, -7][count]];
        const finalAngle = aim + lean;
        return {
          hit,
          flightLayer: flight(from, hitPoint, start, hit, FLIGHT + count),
          knifeLayer: attachTo(FLIGHT + count)(
            imageLayer(knife, {
              start,
              position: arc(start, hit, 22),
              scale: keyframes([start, scaleTo(knife, 30), 'out'], [start + 10, scaleTo(knife, 68)]),
              rotation: keyframes(
                [start, finalAngle - 720, 'linear'],
                [hit, finalAngle],
                ...[12, -10, 7, -5, 3, 0].map((swing, index) => [hit + 4 + index * 4, finalAngle + swing]),
              ),
              opacity: keyframes([LENGTH - 14, 100], [LENGTH - 1, 0]),
            }),
          ),
        };
      });
      const flashes = knives.map(({ hit }) =>
        attachToTarget(
          imageLayer(flash, {
            start: hit - 2,
            end: hit + 16,
            position: [0, 0],
            scale: keyframes(
              [hit - 2, bothWays(20), 'out'],
              [hit + 8, scaleTo(flash, 74)],
              [hit + 15, scaleTo(flash, 50)],
            ),
            opacity: keyframes([hit + 6, 95], [hit + 15, 0]),
          }),
        ),
      );
      return throwDocument(
        'knife',
        LENGTH,
        [
          ...knives.map(({ knifeLayer }) => knifeLayer).reverse(),
          ...flashes,
          impact(knives[2].hit, '#FFD24A'),
          anchor(TARGET, { position: to }),
          ...knives.map(({ flightLayer }) => flightLayer),
        ],
        [knife, flash],
      );
    };
  },

  /** A cannon appears, takes aim, fires and recoils, and its bomb explodes on the target. */
  async tw_cannon() {
    const cannon = await imageAsset('cannon', CANNON, 160);
    const bomb = await imageAsset('bomb', emoji('bomb'), 96);
    const smoke = await imageAsset('smoke', emoji('dashing-away'), 96);
    const bang = await imageAsset('bang', emoji('collision'), 192);
    const fire = await imageAsset('fire', emoji('fire'), 64);
    const [LENGTH, FIRED, HIT] = [140, 32, 58];
    return (from, to) => {
      // The cannon's picture is mirrored when it aims to the left, or it would be upside down.
      const isLeft = to[0] < from[0];
      const angle = isLeft ? degrees(from, to) + 180 : degrees(from, to);
      const aim = isLeft && angle > 180 ? angle - 360 : angle;
      const direction = isLeft ? -1 : 1;
      const cannonScale = (share) => {
        const [scale] = scaleTo(cannon, 84 * share);
        return [scale * direction, scale];
      };
      const muzzle = pointBefore(to, from, 46);
      const recoil = from.map((value, axis) => (value - muzzle[axis]) * 0.3);
      return throwDocument(
        'cannon',
        LENGTH,
        [
          ...scattered(fire, { count: 7, start: HIT + 2, length: 46, reach: MAX_REACH, size: 26, turn: 40 }),
          attachToTarget(
            imageLayer(bang, {
              start: HIT,
              end: HIT + 50,
              position: [0, 0],
              rotation: keyframes([HIT, -14], [HIT + 40, 8]),
              scale: keyframes(
                [HIT, bothWays(10), 'back'],
                [HIT + 14, scaleTo(bang, 1.9 * MAX_REACH)],
                [HIT + 26, scaleTo(bang, 1.7 * MAX_REACH)],
                [HIT + 48, scaleTo(bang, 2 * MAX_REACH)],
              ),
              opacity: keyframes([HIT + 34, 100], [HIT + 49, 0]),
            }),
          ),
          impact(HIT + 2, '#FF8A3D', 1.8 * MAX_REACH),
          attachTo(FLIGHT)(
            imageLayer(bomb, {
              start: FIRED,
              end: HIT + 2,
              position: arc(FIRED, HIT, 46),
              rotation: keyframes([FIRED, 0, 'linear'], [HIT, 420]),
              scale: keyframes([FIRED, scaleTo(bomb, 24), 'out'], [FIRED + 10, scaleTo(bomb, 46)]),
            }),
          ),
          flight(muzzle, to, FIRED, HIT),
          attachToThrower(
            imageLayer(smoke, {
              start: FIRED,
              end: FIRED + 30,
              position: [(muzzle[0] - from[0]) * 1.1, (muzzle[1] - from[1]) * 1.1],
              rotation: degrees(from, to),
              scale: keyframes([FIRED, bothWays(20), 'out'], [FIRED + 26, scaleTo(smoke, 70)]),
              opacity: keyframes([FIRED + 8, 95], [FIRED + 29, 0]),
            }),
          ),
          attachToThrower(
            imageLayer(cannon, {
              end: 92,
              position: keyframes([FIRED - 1, [0, 0], 'out'], [FIRED + 5, recoil], [FIRED + 24, [0, 0]]),
              rotation: keyframes([10, 0], [24, aim]),
              scale: keyframes(
                [0, [0, 0], 'back'],
                [14, cannonScale(1)],
                [FIRED - 4, cannonScale(1)],
                [FIRED, cannonScale(0.9)],
                [FIRED + 4, cannonScale(1.1)],
                [FIRED + 14, cannonScale(1)],
                [80, cannonScale(1), 'in'],
                [91, [0, 0]],
              ),
            }),
          ),
          anchor(THROWER, { position: from }),
          anchor(TARGET, { position: to }),
        ],
        [cannon, bomb, smoke, bang, fire],
      );
    };
  },

  /** An egg bursts on the target's picture, and the yolk runs down. */
  async tw_egg() {
    const egg = await imageAsset('egg', emoji('egg'), 96);
    const splat = await imageAsset('splat', SPLAT, 192);
    const shell = await imageAsset('shell', SHELL, 40);
    const [LENGTH, START, HIT] = [150, 10, 40];
    return (from, to) =>
      throwDocument(
        'egg',
        LENGTH,
        [
          ...scattered(shell, { count: 6, start: HIT, length: 44, reach: 66, size: 20, drop: 70 }),
          attachToTarget(
            imageLayer(splat, {
              start: HIT,
              position: keyframes([HIT + 14, [0, 0]], [LENGTH - 6, [0, 16]]),
              scale: keyframes(
                [HIT, bothWays(15), 'out'],
                [HIT + 6, [70, 46]],
                [HIT + 14, [56, 58]],
                [LENGTH - 6, [52, 72]],
              ),
              opacity: keyframes([LENGTH - 24, 100], [LENGTH - 2, 0]),
            }),
          ),
          impact(HIT, '#FFF6D6'),
          attachTo(FLIGHT)(
            imageLayer(egg, {
              end: HIT + 1,
              position: arc(START, HIT, 60),
              rotation: keyframes([START, -20, 'linear'], [HIT, 700]),
              scale: keyframes([0, bothWays(0), 'back'], [START, scaleTo(egg, 52)]),
            }),
          ),
          flight(from, to, START, HIT),
          anchor(TARGET, { position: to }),
        ],
        [egg, splat, shell],
      );
  },

  /** A bouquet flies over, and hearts and blossoms rise where it lands. */
  async tw_flower() {
    const bouquet = await imageAsset('bouquet', emoji('bouquet'), 144);
    const blossom = await imageAsset('blossom', emoji('cherry-blossom'), 56);
    const heart = await imageAsset('heart', emoji('red-heart'), 56);
    const [LENGTH, START, HIT] = [160, 12, 56];
    return (from, to) =>
      throwDocument(
        'flower',
        LENGTH,
        [
          ...[-44, -16, 14, 42].map((x, index) => {
            const start = HIT + 8 + index * 9;
            return attachToTarget(
              imageLayer(heart, {
                start,
                end: start + 56,
                position: keyframes([start, [x * 0.5, 0], 'out'], [start + 54, [x, -42 - (index % 2) * 12]]),
                rotation: cycle(start, start + 54, 12, [-12, 12]),
                scale: keyframes([start, bothWays(0), 'back'], [start + 14, scaleTo(heart, 26 + (index % 2) * 8)]),
                opacity: keyframes([start + 36, 100], [start + 54, 0]),
              }),
            );
          }),
          attachTo(FLIGHT)(
            imageLayer(bouquet, {
              position: arc(START, HIT, 70),
              rotation: keyframes([START, -30], [HIT, 20], [HIT + 12, -10], [HIT + 26, 6], [HIT + 40, 0]),
              scale: keyframes(
                [0, bothWays(0), 'back'],
                [START, scaleTo(bouquet, 50)],
                [HIT, scaleTo(bouquet, 66), 'back'],
                [HIT + 16, scaleTo(bouquet, 92)],
                [LENGTH - 14, scaleTo(bouquet, 88), 'in'],
                [LENGTH - 1, bothWays(0)],
              ),
            }),
          ),
          ...scattered(blossom, { count: 8, start: HIT, length: 70, reach: MAX_REACH, size: 24, drop: 34 }),
          impact(HIT, '#FF9BC2'),
          flight(from, to, START, HIT),
          anchor(TARGET, { position: to }),
        ],
        [bouquet, blossom, heart],
      );
  },

  /** A water balloon bursts on the target. */
  async tw_balloon() {
    const balloon = await imageAsset('balloon', BALLOON, 112);
    const splash = await imageAsset('splash', SPLASH, 192);
    const drop = await imageAsset('drop', emoji('droplet'), 56);
    const [LENGTH, START, HIT] = [126, 14, 46];
    return (from, to) =>
      throwDocument(
        'balloon',
        LENGTH,
        [
          ...scattered(drop, { count: 9, start: HIT, length: 50, reach: MAX_REACH, size: 24, drop: 74, turn: 30 }),
          attachToTarget(
            imageLayer(splash, {
              start: HIT,
              position: keyframes([HIT + 16, [0, 0]], [LENGTH - 8, [0, 10]]),
              scale: keyframes([HIT, bothWays(12), 'out'], [HIT + 10, bothWays(66)], [LENGTH - 8, [60, 72]]),
              opacity: keyframes([HIT + 34, 92], [LENGTH - 4, 0]),
            }),
          ),
          impact(HIT, '#8FD3FF', 1.8 * MAX_REACH),
          attachTo(FLIGHT)(
            imageLayer(balloon, {
              end: HIT + 1,
              position: arc(START, HIT, 64),
              rotation: keyframes([START, -20, 'linear'], [HIT, 340]),
              scale: keyframes(
                [0, bothWays(0), 'back'],
                [START, scaleTo(balloon, 54)],
                ...[1, 2, 3, 4].map((index) => {
                  const [size] = scaleTo(balloon, 54);
                  return [START + index * 7, index % 2 ? [size * 1.14, size * 0.88] : [size * 0.9, size * 1.12]];
                }),
              ),
            }),
          ),
          flight(from, to, START, HIT),
          anchor(TARGET, { position: to }),
        ],
        [balloon, splash, drop],
      );
  },

  /** Clapping hands fly over and applaud among stars. */
  async tw_kudos() {
    const hands = await imageAsset('hands', emoji('clapping-hands'), 144);
    const glowingStar = await imageAsset('shining', emoji('glowing-star'), 64);
    const [LENGTH, START, HIT] = [150, 12, 48];
    const claps = [0, 1, 2, 3, 4].map((clap) => HIT + 10 + clap * 14);
    return (from, to) =>
      throwDocument(
        'kudos',
        LENGTH,
        [
          attachTo(FLIGHT)(
            imageLayer(hands, {
              position: arc(START, HIT, 56),
              rotation: keyframes(
                [START, -24],
                [HIT, 10],
                ...claps.flatMap((frame) => [
                  [frame, -9],
                  [frame + 7, 9],
                ]),
                [LENGTH - 14, 0],
              ),
              scale: keyframes(
                [0, bothWays(0), 'back'],
                [START, scaleTo(hands, 46)],
                [HIT, scaleTo(hands, 70)],
                ...claps.flatMap((frame) => [
                  [frame, scaleTo(hands, 90), 'out'],
                  [frame + 7, scaleTo(hands, 74)],
                ]),
                [LENGTH - 14, scaleTo(hands, 78), 'in'],
                [LENGTH - 1, bothWays(0)],
              ),
            }),
          ),
          ...claps
            .slice(0, 4)
            .map((start, index) =>
              attachToTarget(sparkle([-46, 48, -34, 38][index], [-30, -22, 34, 40][index], 16, start, 30)),
            ),
          ...scattered(glowingStar, { count: 7, start: HIT, length: 76, reach: MAX_REACH, size: 30, drop: 24 }),
          impact(HIT, '#FFD24A', 1.8 * MAX_REACH),
          flight(from, to, START, HIT),
          anchor(TARGET, { position: to }),
        ],
        [hands, glowingStar],
      );
  },
};

export const throwableNames = Object.keys(THROWS);

/** Resolves to a function that makes the animation from one place to another. */
export const throwOf = (name) => THROWS[name]();

// Drawings that are missing in the emoji set

const viewBox = [0, 0, 128, 128];
const gradient = (id, a, b) => `
    <linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${a}"/>
    <stop offset="1" stop-color="${b}"/></linearGradient>`;

/** The muzzle points to the right. */
export const CANNON = {
  viewBox,
  body: `<defs>${gradient('barrel', '#6B7390', '#2B3048')}${gradient('wood', '#D08A4A', '#8A4E1E')}</defs>
<path d="M14 92L62 70L70 82L24 104Z" fill="#6E3C14"/><path d="M14 88L62 66L70 78L24 100Z" fill="url(#wood)"/>
<path d="M26 40Q14 41 13 56Q14 71 26 72L104 78V34Z" fill="url(#barrel)"/><path d="M26 44L100 39V46L27 51Z" fill="#fff" opacity=".28"/>
<rect x="100" y="29" width="17" height="54" rx="6" fill="#1C2036"/><rect x="100" y="29" width="17" height="50" rx="6" fill="#59617E"/><rect x="48" y="36" width="9" height="41" rx="3" fill="#FFC01E"/>
<circle cx="11" cy="56" r="7" fill="#3B4160"/>
<circle cx="58" cy="88" r="26" fill="#5A2F0E"/><circle cx="58" cy="85" r="26" fill="url(#wood)"/><circle cx="58" cy="85" r="17" fill="#5A2F0E"/><path d="M58 66V104M39 85H77M45 72L71 98M71 72L45 98" stroke="#D08A4A" stroke-width="5"/><circle cx="58" cy="85" r="7" fill="#FFC01E"/>`,
};

const SPLAT = {
  viewBox,
  body: `
    <path d="M64 18C78 8 92 20 90 34C108 28 122 44 110 60C122 74 108 90 96 88C98 104 92 122 86 122C79 122 82 104 74 98C70 106 70 116 63 116C56 116 57 104 52 98C44 108 26 104 30 88C12 88 6 70 20 60C8 44 22 26 40 34C42 18 54 12 64 18Z" fill="#D9D3C4"/>
    <path d="M64 14C78 4 92 16 90 30C108 24 122 40 110 56C122 70 108 86 96 84C98 100 92 116 86 116C79 116 82 100 74 94C70 102 70 110 63 110C56 110 57 100 52 94C44 104 26 100 30 84C12 84 6 66 20 56C8 40 22 22 40 30C42 14 54 8 64 14Z" fill="#FFFDF6"/>
    <circle cx="65" cy="60" r="25" fill="#E88A00"/><circle cx="65" cy="57" r="25" fill="#FFB81E"/>
    <path d="M50 50Q54 40 66 39" stroke="#FFF2B8" stroke-width="6" stroke-linecap="round" fill="none"/>`,
};

const SHELL = {
  viewBox,
  body: '<path d="M10 96Q8 40 64 24Q120 40 118 96L98 78L82 100L62 76L44 100L28 80Z" fill="#F2A866" stroke="#C97B3A" stroke-width="6" stroke-linejoin="round"/>',
};

export const BALLOON = {
  viewBox,
  body: `
    <defs>${gradient('rubber', '#6CC6FF', '#1E74E8')}</defs><path d="M54 10H74L70 26H58Z" fill="#1756CC"/>
    <path d="M64 20C98 26 112 56 108 80C104 108 84 120 64 120C44 120 24 108 20 80C16 56 30 26 64 20Z" fill="#1756CC"/>
    <path d="M64 20C98 26 112 54 108 76C104 104 84 115 64 115C44 115 24 104 20 76C16 54 30 26 64 20Z" fill="url(#rubber)"/>
    <path d="M34 78Q30 54 48 40" stroke="#fff" stroke-opacity=".75" stroke-width="9" stroke-linecap="round" fill="none"/>`,
};

const SPLASH = {
  viewBox,
  body: emojiAt('splatter')
    .replaceAll('#907bf3', '#5FB8FA')
    .replaceAll('#004fac', '#1E74E8')
    .replaceAll('#d8bdf4', '#D6F1FF'),
};
