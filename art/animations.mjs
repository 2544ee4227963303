/**
 * Helpers that build animations as Lottie documents, and the animations of the platform, made with them.
 *
 * A document consists of layers, the first one on top. A layer contains groups of shapes, each followed by its fill or
 * stroke. Lottie's own field names are short: `ty` is a type, `k` a value, `ip` and `op` the first and last frame.
 */
import fs from 'node:fs';
import path from 'node:path';

const toRgba = (hex) =>
  [1, 3, 5].map((start) => +(parseInt(hex.slice(start, start + 2), 16) / 255).toFixed(3)).concat(1);

/** Bézier curves of the movement between two keyframes, as in CSS. `back` overshoots its target. */
const EASINGS = {
  inOut: [0.42, 0, 0.58, 1],
  out: [0.16, 1, 0.3, 1],
  in: [0.55, 0, 1, 0.45],
  back: [0.34, 1.56, 0.64, 1],
  linear: [0.3, 0.3, 0.7, 0.7],
};

export const fixed = (value) => ({ a: 0, k: value });

/** A value that changes over time. Each frame is [frame number, value, easing to the next one]. */
export const keyframes = (...frames) => ({
  a: 1,
  k: frames.map(([frame, value, easing = 'inOut'], index) => {
    const values = [].concat(value);
    if (index === frames.length - 1) return { t: frame, s: values };
    const [x1, y1, x2, y2] = EASINGS[easing];
    return { t: frame, s: values, o: { x: [x1], y: [y1] }, i: { x: [x2], y: [y2] } };
  }),
});

const toProperty = (value) => (value && typeof value === 'object' && 'a' in value ? value : fixed(value));

/** Scale and opacity are in percent, rotation is in degrees. `anchor` is the point that is placed at `position`. */
const toTransform = ({ position = [0, 0], anchor = [0, 0], scale = [100, 100], rotation = 0, opacity = 100 } = {}) => ({
  p: toProperty(position),
  a: toProperty(anchor),
  s: toProperty(scale),
  r: toProperty(rotation),
  o: toProperty(opacity),
});

export const group = (shapes, transform) => ({ ty: 'gr', it: [...shapes, { ty: 'tr', ...toTransform(transform) }] });

// Shapes. x and y are their centre.
export const oval = (x, y, width, height = width) => ({ ty: 'el', p: fixed([x, y]), s: fixed([width, height]) });
export const rectangle = (x, y, width, height, cornerRadius) => ({
  ty: 'rc',
  p: fixed([x, y]),
  s: fixed([width, height]),
  r: fixed(cornerRadius),
});
export const star = (x, y, outerRadius, innerRadius, points = 4, roundness = 0) => ({
  ty: 'sr',
  sy: 1,
  pt: fixed(points),
  p: fixed([x, y]),
  r: fixed(0),
  or: fixed(outerRadius),
  ir: fixed(innerRadius),
  os: fixed(roundness),
  is: fixed(0),
});
const polyline = (points) => ({
  ty: 'sh',
  ks: fixed({ i: points.map(() => [0, 0]), o: points.map(() => [0, 0]), v: points, c: false }),
});

/** Shows only the part of a line between two percentages, so that the line can draw itself. */
const trim = (end, start = 0) => ({ ty: 'tm', s: toProperty(start), e: toProperty(end), o: fixed(0), m: 1 });

export const fill = (color, opacity = 100) => ({
  ty: 'fl',
  c: fixed(toRgba(color)),
  o: toProperty(opacity),
  r: 1,
});
export const stroke = (color, width, opacity = 100) => ({
  ty: 'st',
  c: fixed(toRgba(color)),
  o: toProperty(opacity),
  w: toProperty(width),
  lc: 2,
  lj: 2,
});

/** Adds the third coordinate, which layers need, to a point or to each of its keyframes. */
const withDepth = (property, depth = 0) => {
  const extend = (point) => (point.length < 3 ? [...point, depth] : point);
  return property.a
    ? { ...property, k: property.k.map((frame) => ({ ...frame, s: extend(frame.s) })) }
    : fixed(extend(property.k));
};

/** A layer is visible from frame `start` to frame `end`: by default, during the whole animation. */
export const layer = (name, groups, { start = 0, end, ...transform } = {}) => {
  const properties = toTransform(transform);
  return {
    ddd: 0,
    ty: 4,
    nm: name,
    sr: 1,
    ip: start,
    op: end,
    st: 0,
    bm: 0,
    shapes: groups,
    ks: {
      ...properties,
      p: withDepth(properties.p),
      a: withDepth(properties.a),
      s: withDepth(properties.s, 100),
    },
  };
};

/** `length` is in frames, of which 60 are shown per second. */
export const lottieDocument = (name, width, height, length, layers) => ({
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op: length,
  w: width,
  h: height,
  nm: name,
  ddd: 0,
  assets: [],
  layers: layers.map((item, index) => ({ ind: index + 1, ...item, op: item.op ?? length })),
});

const COLORS = ['#F23B4B', '#12B76A', '#FFC01E', '#2F7CFF', '#8B5CF6', '#FF8A3D'];

const SEED = 11;
let seed = SEED;
/** Returns pseudo-random numbers from 0 to 1: the same ones each time, so that the files don't change. */
const random = () => {
  seed = (seed * 16807) % 2147483647;
  return seed / 2147483647;
};

const ANIMATIONS = {
  loader() {
    const length = 60;
    return lottieDocument(
      'loader',
      160,
      80,
      length,
      [0, 1, 2, 3].map((index) => {
        const jump = index * 8;
        return layer(`dot ${index}`, [group([oval(0, 0, 20), fill(COLORS[index])])], {
          position: keyframes(
            [0, [32 + index * 32, 52]],
            [jump, [32 + index * 32, 52], 'out'],
            [jump + 12, [32 + index * 32, 24], 'in'],
            [jump + 24, [32 + index * 32, 52]],
            [length, [32 + index * 32, 52]],
          ),
          scale: keyframes(
            [0, [100, 100]],
            [jump, [112, 86], 'out'],
            [jump + 6, [92, 108]],
            [jump + 18, [92, 108], 'in'],
            [jump + 24, [114, 84], 'out'],
            [jump + 32, [100, 100]],
            [length, [100, 100]],
          ),
        });
      }),
    );
  },
  ring_pulse() {
    const length = 60;
    const ring = (start) =>
      layer(
        'ring',
        [group([oval(0, 0, 80), stroke('#FFFFFF', keyframes([start, 10], [Math.min(length, start + 45), 2]), 100)])],
        {
          position: [60, 60],
          scale: keyframes([start, [55, 55], 'out'], [Math.min(length, start + 45), [135, 135]]),
          opacity: keyframes([start, 0], [start + 4, 95], [Math.min(length, start + 45), 0]),
          start,
        },
      );
    return lottieDocument('ring pulse', 120, 120, length, [ring(0), ring(15)]);
  },
  sparkle() {
    const length = 66;
    return lottieDocument(
      'sparkle',
      200,
      200,
      length,
      [
        [100, 96, 44, 0],
        [48, 56, 22, 10],
        [152, 48, 26, 18],
        [44, 146, 18, 26],
        [156, 144, 24, 14],
      ].map(([x, y, radius, start], index) =>
        layer(
          `star ${index}`,
          [group([star(0, 0, radius, radius * 0.26, 4, 20), fill(index % 2 ? '#FFFFFF' : '#FFD24A')])],
          {
            start,
            position: [x, y],
            rotation: keyframes([start, -25, 'out'], [start + 38, 35]),
            scale: keyframes(
              [start, [0, 0], 'back'],
              [start + 14, [100, 100]],
              [start + 22, [100, 100], 'in'],
              [start + 38, [0, 0]],
            ),
          },
        ),
      ),
    );
  },
  confetti() {
    const length = 130,
      count = 44;
    return lottieDocument(
      'confetti',
      400,
      400,
      length,
      Array.from({ length: count }, (_, index) => {
        const angle = -Math.PI / 2 + (random() - 0.5) * 2.3,
          distance = 120 + random() * 160,
          startX = 200,
          startY = 320,
          topX = startX + Math.cos(angle) * distance,
          topY = startY + Math.sin(angle) * distance,
          start = Math.round(random() * 6),
          topFrame = start + 22 + Math.round(random() * 8),
          endX = topX + (random() - 0.5) * 70,
          end = length - Math.round(random() * 14);
        const width = 15 + random() * 10,
          round = Math.round;
        return layer(
          `bit ${index}`,
          [
            group([
              index % 3 ? rectangle(0, 0, round(width), round(width * 0.62), 2) : oval(0, 0, round(width * 0.8)),
              fill(COLORS[index % 6]),
            ]),
          ],
          {
            start,
            end,
            position: keyframes(
              [start, [startX, startY], 'out'],
              [topFrame, [round(topX), round(topY)], 'in'],
              [end, [round(endX), round(topY + 190 + random() * 60)]],
            ),
            rotation: keyframes([start, 0, 'linear'], [end, round((random() - 0.5) * 1100)]),
            scale: keyframes(
              [start, [100, 100], 'linear'],
              [start + 24, [100, -100], 'linear'],
              [start + 50, [100, 100], 'linear'],
              [start + 78, [100, -100], 'linear'],
              [end, [100, 100]],
            ),
            opacity: keyframes([end - 24, 100], [end, 0]),
          },
        );
      }),
    );
  },
  /** A phone with a bouncing arrow on its screen, for the screen that leads to the cash edition. */
  upgrade() {
    const length = 120;
    const pulsingStar = (x, y, radius, peak) =>
      layer('spark', [group([star(0, 0, radius, radius * 0.3), fill('#FFD24A')])], {
        end: length,
        position: fixed([x, y]),
        scale: keyframes([0, [60, 60]], [peak, [110, 110]], [length, [60, 60]]),
        opacity: keyframes([0, 40], [peak, 100], [length, 40]),
      });
    return lottieDocument('upgrade', 400, 300, length, [
      pulsingStar(84, 92, 18, 40),
      pulsingStar(318, 78, 13, 70),
      pulsingStar(330, 214, 16, 55),
      layer(
        'arrow',
        [
          group([rectangle(0, -2, 14, 52, 7), fill('#FFFFFF')]),
          group([rectangle(0, 0, 14, 34, 7), fill('#FFFFFF')], { position: [-11, 12], rotation: -45 }),
          group([rectangle(0, 0, 14, 34, 7), fill('#FFFFFF')], { position: [11, 12], rotation: 45 }),
        ],
        { end: length, position: keyframes([0, [200, 142]], [length / 2, [200, 156]], [length, [200, 142]]) },
      ),
      layer('disc', [group([oval(0, 0, 100), fill('#12B76A')])], {
        end: length,
        position: fixed([200, 150]),
        scale: keyframes([0, [100, 100]], [length / 2, [106, 106]], [length, [100, 100]]),
      }),
      layer('screen', [group([rectangle(0, 0, 136, 216, 16), fill('#3C2799')])], {
        end: length,
        position: fixed([200, 150]),
      }),
      layer('phone', [group([rectangle(0, 0, 156, 250, 26), fill('#9A83F5')])], {
        end: length,
        position: fixed([200, 150]),
      }),
    ]);
  },
  /** A ringing handset in a speech bubble. The product's owner has fixed the timing, in 24 frames per second. */
  whatsapp_shake() {
    const length = 28;
    const rotations = [0, 5, -5, 5, 0];
    const xPositions = [25, 27.25, 24, 27.25, 25];
    const frames = [7, 10, 14, 18, 21];
    const handset = [
      group([rectangle(0, 0, 5, 17, 2.5), fill('#FFFFFF')], { rotation: -45 }),
      group([rectangle(0, 0, 9, 6, 2), fill('#FFFFFF')], { position: [-6, -3], rotation: -45 }),
      group([rectangle(0, 0, 9, 6, 2), fill('#FFFFFF')], { position: [3, 6], rotation: -45 }),
    ];
    const animation = lottieDocument('whatsapp-shake', 50, 50, length, [
      layer('handset', handset, {
        position: keyframes([0, [25, 25]], ...frames.map((frame, index) => [frame, [xPositions[index], 25]])),
        rotation: keyframes(...frames.map((frame, index) => [frame, rotations[index]])),
        scale: keyframes([3, [100, 100]], [7, [110, 110]], [21, [110, 110]], [25, [100, 100]]),
      }),
      layer('bubble', [
        group([oval(25, 24, 42), fill('#25C277')]),
        group([rectangle(0, 0, 14, 14, 3), fill('#25C277')], { position: [10, 40], rotation: 20 }),
      ]),
    ]);
    return { ...animation, fr: 24 };
  },
  success: () =>
    markOnDisc('#12B76A', [
      [
        [-22, 2],
        [-6, 18],
        [24, -16],
      ],
    ]),
  failure: () =>
    markOnDisc('#F23B4B', [
      [
        [-17, -17],
        [17, 17],
      ],
      [
        [17, -17],
        [-17, 17],
      ],
    ]),
  // The next three show the status of an identity document: in white, because the app puts them on a coloured disc.
  check_pending() {
    const length = 120;
    return lottieDocument('check pending', 100, 100, length, [
      layer(
        'hand',
        [
          group([
            polyline([
              [0, 0],
              [0, -19],
            ]),
            stroke('#FFFFFF', 7),
          ]),
        ],
        { position: [50, 50], rotation: keyframes([0, 0, 'linear'], [length, 360]) },
      ),
      layer(
        'short hand',
        [
          group([
            polyline([
              [0, 0],
              [13, 0],
            ]),
            stroke('#FFFFFF', 7),
          ]),
        ],
        { position: [50, 50] },
      ),
      layer('face', [group([oval(0, 0, 62), stroke('#FFFFFF', 7)])], { position: [50, 50] }),
    ]);
  },
  check_failed: () =>
    pulsingMark('check failed', [
      [
        [-15, -15],
        [15, 15],
      ],
      [
        [15, -15],
        [-15, 15],
      ],
    ]),
  check_passed: () =>
    pulsingMark('check passed', [
      [
        [-20, 2],
        [-6, 16],
        [21, -14],
      ],
    ]),
  /** A bar of light that sweeps over a document and back. */
  scan() {
    const length = 120;
    const position = keyframes([0, [14, 50]], [60, [86, 50]], [length, [14, 50]]);
    return lottieDocument('scan', 100, 100, length, [
      layer('bar', [group([rectangle(0, 0, 7, 92, 3), fill('#7EF295')])], { position: position }),
      layer('light', [group([rectangle(0, 0, 26, 84, 8), fill('#7EF295', 30)])], { position: position }),
    ]);
  },
  /** A map pin that drops, followed by a tick. */
  address_verified() {
    const length = 120;
    const pin = {
      ty: 'sh',
      ks: fixed({
        c: true,
        v: [
          [0, 62],
          [-46, -12],
          [0, -58],
          [46, -12],
        ],
        i: [
          [0, 0],
          [0, 24],
          [-25, 0],
          [0, -25],
        ],
        o: [
          [0, 0],
          [0, -25],
          [25, 0],
          [0, 24],
        ],
      }),
    };
    return lottieDocument('address verified', 300, 300, length, [
      ...[0, 1, 2, 3, 4, 5].map((index) =>
        layer(`spark ${index}`, [group([star(0, 0, 15, 4, 4, 20), fill(index % 2 ? '#FFD24A' : '#FFFFFF')])], {
          start: 44 + index * 3,
          position: [
            150 + Math.round(118 * Math.cos(index * 1.047 - 1)),
            150 + Math.round(108 * Math.sin(index * 1.047 - 1)),
          ],
          scale: keyframes(
            [44 + index * 3, [0, 0], 'back'],
            [60 + index * 3, [100, 100]],
            [84 + index * 3, [100, 100], 'in'],
            [100 + index * 3, [0, 0]],
          ),
        }),
      ),
      layer(
        'tick',
        [
          group([
            polyline([
              [-20, 0],
              [-5, 15],
              [22, -15],
            ]),
            trim(keyframes([34, 0, 'out'], [52, 100])),
            stroke('#12B76A', 11),
          ]),
        ],
        { position: [150, 136], start: 34 },
      ),
      layer('pin', [group([oval(0, -12, 66), fill('#FFFFFF')]), group([pin, fill('#12B76A')])], {
        position: keyframes([0, [150, 40], 'in'], [20, [150, 150], 'out'], [27, [150, 138], 'in'], [34, [150, 150]]),
        opacity: keyframes([0, 0], [8, 100]),
      }),
      layer('ring', [group([oval(0, 0, 120, 40), stroke('#4FDB92', keyframes([20, 8], [56, 1]))])], {
        position: [150, 212],
        start: 20,
        scale: keyframes([20, [20, 20], 'out'], [56, [150, 150]]),
        opacity: keyframes([20, 100], [56, 0]),
      }),
      layer('shadow', [group([oval(0, 0, 70, 18), fill('#000000', 35)])], {
        position: [150, 214],
        scale: keyframes([0, [30, 30]], [20, [100, 100]]),
      }),
    ]);
  },
  /** Three twinkling stars. The product's owner has fixed the name, the size, the timing and the format's version. */
  Stars() {
    const length = 91;
    const twinkle = (name, x, y, radius, start) =>
      layer(name, [group([star(0, 0, radius, radius * 0.24, 4, 10), fill('#FFC93C')])], {
        start,
        position: [x, y],
        scale: keyframes(
          [start, [0, 0], 'out'],
          [start + 30, [100, 100]],
          [start + 36, [100, 100], 'in'],
          [start + 66, [0, 0]],
        ),
      });
    return {
      ...lottieDocument('Stars', 600, 600, length, [
        twinkle('1', 420, 170, 110, 0),
        twinkle('2', 170, 250, 76, 8),
        twinkle('3', 390, 430, 62, 16),
      ]),
      v: '5.7.3',
    };
  },
  spinner() {
    const length = 60;
    return lottieDocument('spinner', 120, 120, length, [
      layer(
        'arc',
        [
          group([
            oval(0, 0, 84),
            trim(keyframes([0, 5], [30, 70], [length, 95]), keyframes([0, 0], [30, 20], [length, 90])),
            stroke('#5B43C9', 10),
          ]),
        ],
        { position: [60, 60], rotation: keyframes([0, 0, 'linear'], [length, 360]) },
      ),
      layer('track', [group([oval(0, 0, 84), stroke('#E4E0FA', 10)])], { position: [60, 60] }),
    ]);
  },
};
function pulsingMark(name, lines) {
  const length = 150;
  return lottieDocument(name, 100, 100, length, [
    layer(
      'mark',
      lines.map((points) => group([polyline(points), stroke('#FFFFFF', 9)])),
      {
        position: [50, 50],
        scale: keyframes([0, [100, 100]], [12, [122, 122]], [24, [92, 92]], [34, [100, 100]], [length, [100, 100]]),
      },
    ),
  ]);
}
/** A coloured disc that pops up, on which a mark of white lines draws itself. Plays once. */
function markOnDisc(color, lines) {
  const length = 60;
  return lottieDocument('badge', 120, 120, length, [
    ...lines.map((points, index) =>
      layer(
        `stroke ${index}`,
        [
          group([
            polyline(points),
            trim(keyframes([14 + index * 7, 0, 'out'], [30 + index * 7, 100])),
            stroke('#FFFFFF', 10),
          ]),
        ],
        { position: [60, 60], start: 14 + index * 7 },
      ),
    ),
    layer('disc', [group([oval(0, 0, 88), fill(color)])], {
      position: [60, 60],
      scale: keyframes([0, [0, 0], 'back'], [20, [100, 100]]),
    }),
    layer('halo', [group([oval(0, 0, 88), fill(color, 25)])], {
      position: [60, 60],
      scale: keyframes([8, [90, 90], 'out'], [40, [132, 132]]),
      opacity: keyframes([8, 100], [40, 0]),
      start: 8,
    }),
  ]);
}

export function writeAnimations(folder, names) {
  for (const name of names) {
    seed = SEED;
    fs.writeFileSync(path.join(folder, `${name}.json`), JSON.stringify(ANIMATIONS[name]()));
  }
  return names;
}
