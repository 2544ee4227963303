// Emojis that players throw at each other. Each document is as large as the board with its players, and the object
// flies from one player's picture to another's.
import { doc, key, layer } from './animations.mjs';
import { all, asset, beat, shown, sparkle, wave } from './gameAnimations.mjs';
import { emoji, put } from './pictures.mjs';

const WIDTH = 356;
const HEIGHT = 530;

/** The centres of the players' pictures, by the numbers in the file names. */
export const CORNERS = { 1: [71, 69], 2: [285, 69], 3: [71, 435], 4: [285, 435] };

/** The maximum reach of an effect around a picture. Above the upper pictures, the document ends there. */
const ROOM = 68;

const THROWER = 101;
const TARGET = 102;
const FLIGHT = 110;

// Only these hidden layers contain positions; all visible layers are attached to them. So two throws hardly differ.
const anchor = (ind, transform) => {
  const { shapes, ...hidden } = layer('anchor', [], transform);
  return { ...hidden, ty: 3, ind };
};
const on = (parent) => (part) => ({ ...part, parent });
const atThrower = on(THROWER);
const atTarget = on(TARGET);

const flight = (from, to, start, end, ind = FLIGHT) => anchor(ind, { p: key([start, from, 'line'], [end, to]) });
/** The curve of a thrown ball. */
const arc = (start, end, height) =>
  key(
    ...[0, 1, 2, 3, 4, 5, 6].map((step) => {
      const way = step / 6;
      return [start + way * (end - start), [0, -4 * height * way * (1 - way)], 'line'];
    }),
  );

const sized = (image, size) => all((size / image.w) * 100);
const degrees = ([fromX, fromY], [toX, toY]) => (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI;
const before = (from, to, distance) => {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]);
  return to.map((value, axis) => Math.round(value - ((value - from[axis]) / length) * distance));
};

/** Pieces that fly off in all directions and fall. */
const scattered = (image, { count, start, length, reach, size, drop = 30, turn = 160 }) =>
  Array.from({ length: count }, (_, at) => {
    const angle = ((at + 0.35) / count) * 2 * Math.PI;
    const far = reach * (at % 2 ? 0.75 : 1);
    const [x, y] = [Math.round(Math.cos(angle) * far), Math.round(Math.sin(angle) * far * 0.8)];
    const end = start + length;
    return atTarget(
      shown(image, {
        ip: start,
        op: end,
        p: key([start, [0, 0], 'out'], [start + length * 0.55, [x, y], 'in'], [end, [x * 1.1, y + drop]]),
        r: key([start, 0, 'line'], [end, at % 2 ? turn : -turn]),
        s: key([start, all(10), 'out'], [start + length * 0.3, sized(image, size)], [end, sized(image, size * 0.7)]),
        o: key([end - 14, 100], [end, 0]),
      }),
    );
  });

const impact = (start, color = '#FFFFFF', size = 110) =>
  atTarget(wave(0, 0, 25, size, { start, end: start + 20, color, width: 14 }));

const document = (name, length, layers, assets) => ({ ...doc(name, WIDTH, HEIGHT, length, layers), assets });

const THROWS = {
  /** Three knives, one after another. They stick and quiver. */
  async tw_knife() {
    const knife = await asset('knife', emoji('kitchen-knife'), 128);
    const stars = await asset('hit', emoji('collision'), 96);
    const LENGTH = 132;
    return (from, to) => {
      const aim = degrees(from, to) - 45;
      const knives = [0, 1, 2].map((count) => {
        const [start, lean] = [8 + count * 14, [0, -24, 22][count]];
        const hit = start + 26;
        const goal = before(from, to, 26).map(
          (value, axis) =>
            value +
            [
              [0, 0],
              [-15, 9],
              [15, -7],
            ][count][axis],
        );
        const stuck = aim + lean;
        return {
          hit,
          path: flight(from, goal, start, hit, FLIGHT + count),
          layer: on(FLIGHT + count)(
            shown(knife, {
              ip: start,
              p: arc(start, hit, 22),
              s: key([start, sized(knife, 30), 'out'], [start + 10, sized(knife, 68)]),
              r: key(
                [start, stuck - 720, 'line'],
                [hit, stuck],
                ...[12, -10, 7, -5, 3, 0].map((swing, at) => [hit + 4 + at * 4, stuck + swing]),
              ),
              o: key([LENGTH - 14, 100], [LENGTH - 1, 0]),
            }),
          ),
        };
      });
      const flashes = knives.map(({ hit }) =>
        atTarget(
          shown(stars, {
            ip: hit - 2,
            op: hit + 16,
            p: [0, 0],
            s: key([hit - 2, all(20), 'out'], [hit + 8, sized(stars, 74)], [hit + 15, sized(stars, 50)]),
            o: key([hit + 6, 95], [hit + 15, 0]),
          }),
        ),
      );
      return document(
        'knife',
        LENGTH,
        [
          ...knives.map((one) => one.layer).reverse(),
          ...flashes,
          impact(knives[2].hit, '#FFD24A'),
          anchor(TARGET, { p: to }),
          ...knives.map((one) => one.path),
        ],
        [knife, stars],
      );
    };
  },

  /** A cannon rolls up, takes aim and recoils, and its bomb explodes on the target. */
  async tw_cannon() {
    const cannon = await asset('cannon', CANNON, 160);
    const bomb = await asset('bomb', emoji('bomb'), 96);
    const smoke = await asset('smoke', emoji('dashing-away'), 96);
    const bang = await asset('bang', emoji('collision'), 192);
    const fire = await asset('fire', emoji('fire'), 64);
    const [LENGTH, SHOT, HIT] = [140, 32, 58];
    return (from, to) => {
      const isLeft = to[0] < from[0];
      // Mirrored when it aims to the left, or it would be upside down.
      const angle = isLeft ? degrees(from, to) + 180 : degrees(from, to);
      const aim = isLeft && angle > 180 ? angle - 360 : angle;
      const side = isLeft ? -1 : 1;
      const size = (share) => {
        const [scale] = sized(cannon, 84 * share);
        return [scale * side, scale];
      };
      const muzzle = before(to, from, 46);
      const back = from.map((value, axis) => (value - muzzle[axis]) * 0.3);
      return document(
        'cannon',
        LENGTH,
        [
          ...scattered(fire, { count: 7, start: HIT + 2, length: 46, reach: ROOM, size: 26, turn: 40 }),
          atTarget(
            shown(bang, {
              ip: HIT,
              op: HIT + 50,
              p: [0, 0],
              r: key([HIT, -14], [HIT + 40, 8]),
              s: key(
                [HIT, all(10), 'back'],
                [HIT + 14, sized(bang, 1.9 * ROOM)],
                [HIT + 26, sized(bang, 1.7 * ROOM)],
                [HIT + 48, sized(bang, 2 * ROOM)],
              ),
              o: key([HIT + 34, 100], [HIT + 49, 0]),
            }),
          ),
          impact(HIT + 2, '#FF8A3D', 1.8 * ROOM),
          on(FLIGHT)(
            shown(bomb, {
              ip: SHOT,
              op: HIT + 2,
              p: arc(SHOT, HIT, 46),
              r: key([SHOT, 0, 'line'], [HIT, 420]),
              s: key([SHOT, sized(bomb, 24), 'out'], [SHOT + 10, sized(bomb, 46)]),
            }),
          ),
          flight(muzzle, to, SHOT, HIT),
          atThrower(
            shown(smoke, {
              ip: SHOT,
              op: SHOT + 30,
              p: [(muzzle[0] - from[0]) * 1.1, (muzzle[1] - from[1]) * 1.1],
              r: degrees(from, to),
              s: key([SHOT, all(20), 'out'], [SHOT + 26, sized(smoke, 70)]),
              o: key([SHOT + 8, 95], [SHOT + 29, 0]),
            }),
          ),
          atThrower(
            shown(cannon, {
              op: 92,
              p: key([SHOT - 1, [0, 0], 'out'], [SHOT + 5, back], [SHOT + 24, [0, 0]]),
              r: key([10, 0], [24, aim]),
              s: key(
                [0, [0, 0], 'back'],
                [14, size(1)],
                [SHOT - 4, size(1)],
                [SHOT, size(0.9)],
                [SHOT + 4, size(1.1)],
                [SHOT + 14, size(1)],
                [80, size(1), 'in'],
                [91, [0, 0]],
              ),
            }),
          ),
          anchor(THROWER, { p: from }),
          anchor(TARGET, { p: to }),
        ],
        [cannon, bomb, smoke, bang, fire],
      );
    };
  },

  /** An egg bursts on the target's picture, and the yolk runs down. */
  async tw_egg() {
    const egg = await asset('egg', emoji('egg'), 96);
    const splat = await asset('splat', SPLAT, 192);
    const shell = await asset('shell', SHELL, 40);
    const [LENGTH, START, HIT] = [150, 10, 40];
    return (from, to) =>
      document(
        'egg',
        LENGTH,
        [
          ...scattered(shell, { count: 6, start: HIT, length: 44, reach: 66, size: 20, drop: 70 }),
          atTarget(
            shown(splat, {
              ip: HIT,
              p: key([HIT + 14, [0, 0]], [LENGTH - 6, [0, 16]]),
              s: key([HIT, all(15), 'out'], [HIT + 6, [70, 46]], [HIT + 14, [56, 58]], [LENGTH - 6, [52, 72]]),
              o: key([LENGTH - 24, 100], [LENGTH - 2, 0]),
            }),
          ),
          impact(HIT, '#FFF6D6'),
          on(FLIGHT)(
            shown(egg, {
              op: HIT + 1,
              p: arc(START, HIT, 60),
              r: key([START, -20, 'line'], [HIT, 700]),
              s: key([0, all(0), 'back'], [START, sized(egg, 52)]),
            }),
          ),
          flight(from, to, START, HIT),
          anchor(TARGET, { p: to }),
        ],
        [egg, splat, shell],
      );
  },

  /** A bouquet flies over, and hearts and blossoms rise where it lands. */
  async tw_flower() {
    const bouquet = await asset('bouquet', emoji('bouquet'), 144);
    const blossom = await asset('blossom', emoji('cherry-blossom'), 56);
    const heart = await asset('heart', emoji('red-heart'), 56);
    const [LENGTH, START, HIT] = [160, 12, 56];
    return (from, to) =>
      document(
        'flower',
        LENGTH,
        [
          ...[-44, -16, 14, 42].map((x, at) => {
            const start = HIT + 8 + at * 9;
            return atTarget(
              shown(heart, {
                ip: start,
                op: start + 56,
                p: key([start, [x * 0.5, 0], 'out'], [start + 54, [x, -42 - (at % 2) * 12]]),
                r: beat(start, start + 54, 12, [-12, 12]),
                s: key([start, all(0), 'back'], [start + 14, sized(heart, 26 + (at % 2) * 8)]),
                o: key([start + 36, 100], [start + 54, 0]),
              }),
            );
          }),
          on(FLIGHT)(
            shown(bouquet, {
              p: arc(START, HIT, 70),
              r: key([START, -30], [HIT, 20], [HIT + 12, -10], [HIT + 26, 6], [HIT + 40, 0]),
              s: key(
                [0, all(0), 'back'],
                [START, sized(bouquet, 50)],
                [HIT, sized(bouquet, 66), 'back'],
                [HIT + 16, sized(bouquet, 92)],
                [LENGTH - 14, sized(bouquet, 88), 'in'],
                [LENGTH - 1, all(0)],
              ),
            }),
          ),
          ...scattered(blossom, { count: 8, start: HIT, length: 70, reach: ROOM, size: 24, drop: 34 }),
          impact(HIT, '#FF9BC2'),
          flight(from, to, START, HIT),
          anchor(TARGET, { p: to }),
        ],
        [bouquet, blossom, heart],
      );
  },

  /** A water balloon. */
  async tw_balloon() {
    const balloon = await asset('balloon', BALLOON, 112);
    const splash = await asset('splash', SPLASH, 192);
    const drop = await asset('drop', emoji('droplet'), 56);
    const [LENGTH, START, HIT] = [126, 14, 46];
    return (from, to) =>
      document(
        'balloon',
        LENGTH,
        [
          ...scattered(drop, { count: 9, start: HIT, length: 50, reach: ROOM, size: 24, drop: 74, turn: 30 }),
          atTarget(
            shown(splash, {
              ip: HIT,
              p: key([HIT + 16, [0, 0]], [LENGTH - 8, [0, 10]]),
              s: key([HIT, all(12), 'out'], [HIT + 10, all(66)], [LENGTH - 8, [60, 72]]),
              o: key([HIT + 34, 92], [LENGTH - 4, 0]),
            }),
          ),
          impact(HIT, '#8FD3FF', 1.8 * ROOM),
          on(FLIGHT)(
            shown(balloon, {
              op: HIT + 1,
              p: arc(START, HIT, 64),
              r: key([START, -20, 'line'], [HIT, 340]),
              s: key(
                [0, all(0), 'back'],
                [START, sized(balloon, 54)],
                ...[1, 2, 3, 4].map((at) => {
                  const [size] = sized(balloon, 54);
                  return [START + at * 7, at % 2 ? [size * 1.14, size * 0.88] : [size * 0.9, size * 1.12]];
                }),
              ),
            }),
          ),
          flight(from, to, START, HIT),
          anchor(TARGET, { p: to }),
        ],
        [balloon, splash, drop],
      );
  },

  /** Applause with stars. */
  async tw_kudos() {
    const hands = await asset('hands', emoji('clapping-hands'), 144);
    const shining = await asset('shining', emoji('glowing-star'), 64);
    const [LENGTH, START, HIT] = [150, 12, 48];
    const claps = [0, 1, 2, 3, 4].map((clap) => HIT + 10 + clap * 14);
    return (from, to) =>
      document(
        'kudos',
        LENGTH,
        [
          on(FLIGHT)(
            shown(hands, {
              p: arc(START, HIT, 56),
              r: key(
                [START, -24],
                [HIT, 10],
                ...claps.flatMap((at) => [
                  [at, -9],
                  [at + 7, 9],
                ]),
                [LENGTH - 14, 0],
              ),
              s: key(
                [0, all(0), 'back'],
                [START, sized(hands, 46)],
                [HIT, sized(hands, 70)],
                ...claps.flatMap((at) => [
                  [at, sized(hands, 90), 'out'],
                  [at + 7, sized(hands, 74)],
                ]),
                [LENGTH - 14, sized(hands, 78), 'in'],
                [LENGTH - 1, all(0)],
              ),
            }),
          ),
          ...claps
            .slice(0, 4)
            .map((start, at) => atTarget(sparkle([-46, 48, -34, 38][at], [-30, -22, 34, 40][at], 16, start, 30))),
          ...scattered(shining, { count: 7, start: HIT, length: 76, reach: ROOM, size: 30, drop: 24 }),
          impact(HIT, '#FFD24A', 1.8 * ROOM),
          flight(from, to, START, HIT),
          anchor(TARGET, { p: to }),
        ],
        [hands, shining],
      );
  },
};

export const throwableNames = Object.keys(THROWS);

/** Returns a function that makes the named throw for any two positions. */
export const throwOf = (name) => THROWS[name]();

// Drawings that are missing in the emoji set

const box = [0, 0, 128, 128];
const shade = (id, a, b) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${a}"/><stop offset="1" stop-color="${b}"/></linearGradient>`;

/** The muzzle points to the right. */
export const CANNON = {
  box,
  body: `<defs>${shade('barrel', '#6B7390', '#2B3048')}${shade('wood', '#D08A4A', '#8A4E1E')}</defs>
<path d="M14 92L62 70L70 82L24 104Z" fill="#6E3C14"/><path d="M14 88L62 66L70 78L24 100Z" fill="url(#wood)"/>
<path d="M26 40Q14 41 13 56Q14 71 26 72L104 78V34Z" fill="url(#barrel)"/><path d="M26 44L100 39V46L27 51Z" fill="#fff" opacity=".28"/>
<rect x="100" y="29" width="17" height="54" rx="6" fill="#1C2036"/><rect x="100" y="29" width="17" height="50" rx="6" fill="#59617E"/><rect x="48" y="36" width="9" height="41" rx="3" fill="#FFC01E"/>
<circle cx="11" cy="56" r="7" fill="#3B4160"/>
<circle cx="58" cy="88" r="26" fill="#5A2F0E"/><circle cx="58" cy="85" r="26" fill="url(#wood)"/><circle cx="58" cy="85" r="17" fill="#5A2F0E"/><path d="M58 66V104M39 85H77M45 72L71 98M71 72L45 98" stroke="#D08A4A" stroke-width="5"/><circle cx="58" cy="85" r="7" fill="#FFC01E"/>`,
};

const SPLAT = {
  box,
  body: `<path d="M64 18C78 8 92 20 90 34C108 28 122 44 110 60C122 74 108 90 96 88C98 104 92 122 86 122C79 122 82 104 74 98C70 106 70 116 63 116C56 116 57 104 52 98C44 108 26 104 30 88C12 88 6 70 20 60C8 44 22 26 40 34C42 18 54 12 64 18Z" fill="#D9D3C4"/><path d="M64 14C78 4 92 16 90 30C108 24 122 40 110 56C122 70 108 86 96 84C98 100 92 116 86 116C79 116 82 100 74 94C70 102 70 110 63 110C56 110 57 100 52 94C44 104 26 100 30 84C12 84 6 66 20 56C8 40 22 22 40 30C42 14 54 8 64 14Z" fill="#FFFDF6"/><circle cx="65" cy="60" r="25" fill="#E88A00"/><circle cx="65" cy="57" r="25" fill="#FFB81E"/><path d="M50 50Q54 40 66 39" stroke="#FFF2B8" stroke-width="6" stroke-linecap="round" fill="none"/>`,
};

const SHELL = {
  box,
  body: '<path d="M10 96Q8 40 64 24Q120 40 118 96L98 78L82 100L62 76L44 100L28 80Z" fill="#F2A866" stroke="#C97B3A" stroke-width="6" stroke-linejoin="round"/>',
};

export const BALLOON = {
  box,
  body: `<defs>${shade('rubber', '#6CC6FF', '#1E74E8')}</defs><path d="M54 10H74L70 26H58Z" fill="#1756CC"/><path d="M64 20C98 26 112 56 108 80C104 108 84 120 64 120C44 120 24 108 20 80C16 56 30 26 64 20Z" fill="#1756CC"/><path d="M64 20C98 26 112 54 108 76C104 104 84 115 64 115C44 115 24 104 20 76C16 54 30 26 64 20Z" fill="url(#rubber)"/><path d="M34 78Q30 54 48 40" stroke="#fff" stroke-opacity=".75" stroke-width="9" stroke-linecap="round" fill="none"/>`,
};

const SPLASH = {
  box,
  body: put('splatter')
    .replaceAll('#907bf3', '#5FB8FA')
    .replaceAll('#004fac', '#1E74E8')
    .replaceAll('#d8bdf4', '#D6F1FF'),
};
