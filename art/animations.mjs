// Small Lottie documents, built with a few helpers.
import fs from 'node:fs';
import path from 'node:path';

const rgb = (h) => [1, 3, 5].map((i) => +(parseInt(h.slice(i, i + 2), 16) / 255).toFixed(3)).concat(1);
const EASE = {
  inOut: [0.42, 0, 0.58, 1],
  out: [0.16, 1, 0.3, 1],
  in: [0.55, 0, 1, 0.45],
  back: [0.34, 1.56, 0.64, 1],
  line: [0.3, 0.3, 0.7, 0.7],
};
export const fix = (k) => ({ a: 0, k });
// Keyframes: [frame, value, easing to the next one]
export const key = (...ks) => ({
  a: 1,
  k: ks.map(([t, v, e = 'inOut'], i) => {
    const s = [].concat(v);
    if (i === ks.length - 1) return { t, s };
    const [a, b, c, d] = EASE[e];
    return { t, s, o: { x: [a], y: [b] }, i: { x: [c], y: [d] } };
  }),
});
const prop = (v) => (v && typeof v === 'object' && 'a' in v ? v : fix(v));
const tr = ({ p = [0, 0], a = [0, 0], s = [100, 100], r = 0, o = 100 } = {}) => ({
  ty: 'tr',
  p: prop(p),
  a: prop(a),
  s: prop(s),
  r: prop(r),
  o: prop(o),
});
export const group = (items, t) => ({ ty: 'gr', it: [...items, tr(t)] });
export const oval = (x, y, w, h = w) => ({ ty: 'el', p: fix([x, y]), s: fix([w, h]) });
export const box = (x, y, w, h, r) => ({ ty: 'rc', p: fix([x, y]), s: fix([w, h]), r: fix(r) });
export const star = (x, y, R, r, n = 4, round = 0) => ({
  ty: 'sr',
  sy: 1,
  pt: fix(n),
  p: fix([x, y]),
  r: fix(0),
  or: fix(R),
  ir: fix(r),
  os: fix(round),
  is: fix(0),
});
export const fill = (c, o = 100) => ({ ty: 'fl', c: fix(rgb(c)), o: prop(o), r: 1 });
export const line = (c, w, o = 100) => ({ ty: 'st', c: fix(rgb(c)), o: prop(o), w: prop(w), lc: 2, lj: 2 });
export const layer = (nm, shapes, { ip = 0, op, ...t } = {}) => ({
  ddd: 0,
  ty: 4,
  nm,
  sr: 1,
  ip,
  op,
  st: 0,
  bm: 0,
  shapes,
  ks: (({ ty, ...k }) => ({ ...k, p: three(k.p), a: three(k.a), s: three(k.s, 100) }))(tr(t)),
});
const three = (q, z = 0) =>
  q.a
    ? { ...q, k: q.k.map((f) => ({ ...f, s: f.s.length < 3 ? [...f.s, z] : f.s })) }
    : { a: 0, k: q.k.length < 3 ? [...q.k, z] : q.k };
export const doc = (nm, w, h, op, layers) => ({
  v: '5.7.0',
  fr: 60,
  ip: 0,
  op,
  w,
  h,
  nm,
  ddd: 0,
  assets: [],
  layers: layers.map((l, i) => ({ ind: i + 1, ...l, op: l.op ?? op })),
});
const C = ['#F23B4B', '#12B76A', '#FFC01E', '#2F7CFF', '#8B5CF6', '#FF8A3D'];
let seed = 11;
const rnd = () => {
  seed = (seed * 16807) % 2147483647;
  return seed / 2147483647;
};
const D = {
  loader() {
    const T = 60;
    return doc(
      'loader',
      160,
      80,
      T,
      [0, 1, 2, 3].map((i) => {
        const a = i * 8;
        return layer(`dot ${i}`, [group([oval(0, 0, 20), fill(C[i])])], {
          p: key(
            [0, [32 + i * 32, 52]],
            [a, [32 + i * 32, 52], 'out'],
            [a + 12, [32 + i * 32, 24], 'in'],
            [a + 24, [32 + i * 32, 52]],
            [T, [32 + i * 32, 52]],
          ),
          s: key(
            [0, [100, 100]],
            [a, [112, 86], 'out'],
            [a + 6, [92, 108]],
            [a + 18, [92, 108], 'in'],
            [a + 24, [114, 84], 'out'],
            [a + 32, [100, 100]],
            [T, [100, 100]],
          ),
        });
      }),
    );
  },
  ring_pulse() {
    const T = 60;
    const ring = (o) =>
      layer('ring', [group([oval(0, 0, 80), line('#FFFFFF', key([o, 10], [Math.min(T, o + 45), 2]), 100)])], {
        p: [60, 60],
        s: key([o, [55, 55], 'out'], [Math.min(T, o + 45), [135, 135]]),
        o: key([o, 0], [o + 4, 95], [Math.min(T, o + 45), 0]),
        ip: o,
      });
    return doc('ring pulse', 120, 120, T, [ring(0), ring(15)]);
  },
  sparkle() {
    const T = 66;
    return doc(
      'sparkle',
      200,
      200,
      T,
      [
        [100, 96, 44, 0],
        [48, 56, 22, 10],
        [152, 48, 26, 18],
        [44, 146, 18, 26],
        [156, 144, 24, 14],
      ].map(([x, y, R, t], i) =>
        layer(`star ${i}`, [group([star(0, 0, R, R * 0.26, 4, 20), fill(i % 2 ? '#FFFFFF' : '#FFD24A')])], {
          ip: t,
          p: [x, y],
          r: key([t, -25, 'out'], [t + 38, 35]),
          s: key([t, [0, 0], 'back'], [t + 14, [100, 100]], [t + 22, [100, 100], 'in'], [t + 38, [0, 0]]),
        }),
      ),
    );
  },
  confetti() {
    const T = 130,
      N = 44;
    return doc(
      'confetti',
      400,
      400,
      T,
      Array.from({ length: N }, (_, i) => {
        const a = -Math.PI / 2 + (rnd() - 0.5) * 2.3,
          v = 120 + rnd() * 160,
          x0 = 200,
          y0 = 320,
          x1 = x0 + Math.cos(a) * v,
          y1 = y0 + Math.sin(a) * v,
          t = Math.round(rnd() * 6),
          top = t + 22 + Math.round(rnd() * 8),
          x2 = x1 + (rnd() - 0.5) * 70,
          end = T - Math.round(rnd() * 14);
        const w = 15 + rnd() * 10,
          R = Math.round;
        return layer(
          `bit ${i}`,
          [group([i % 3 ? box(0, 0, R(w), R(w * 0.62), 2) : oval(0, 0, R(w * 0.8)), fill(C[i % 6])])],
          {
            ip: t,
            op: end,
            p: key([t, [x0, y0], 'out'], [top, [R(x1), R(y1)], 'in'], [end, [R(x2), R(y1 + 190 + rnd() * 60)]]),
            r: key([t, 0, 'line'], [end, R((rnd() - 0.5) * 1100)]),
            s: key(
              [t, [100, 100], 'line'],
              [t + 24, [100, -100], 'line'],
              [t + 50, [100, 100], 'line'],
              [t + 78, [100, -100], 'line'],
              [end, [100, 100]],
            ),
            o: key([end - 24, 100], [end, 0]),
          },
        );
      }),
    );
  },
  // A new app that drops into a phone, again and again
  upgrade() {
    const T = 120;
    const beat = (x, y, R, from) =>
      layer('spark', [group([star(0, 0, R, R * 0.3), fill('#FFD24A')])], {
        op: T,
        p: fix([x, y]),
        s: key([0, [60, 60]], [from, [110, 110]], [T, [60, 60]]),
        o: key([0, 40], [from, 100], [T, 40]),
      });
    return doc('upgrade', 400, 300, T, [
      beat(84, 92, 18, 40),
      beat(318, 78, 13, 70),
      beat(330, 214, 16, 55),
      layer(
        'arrow',
        [
          group([box(0, -2, 14, 52, 7), fill('#FFFFFF')]),
          group([box(0, 0, 14, 34, 7), fill('#FFFFFF')], { p: [-11, 12], r: -45 }),
          group([box(0, 0, 14, 34, 7), fill('#FFFFFF')], { p: [11, 12], r: 45 }),
        ],
        { op: T, p: key([0, [200, 142]], [T / 2, [200, 156]], [T, [200, 142]]) },
      ),
      layer('disc', [group([oval(0, 0, 100), fill('#12B76A')])], {
        op: T,
        p: fix([200, 150]),
        s: key([0, [100, 100]], [T / 2, [106, 106]], [T, [100, 100]]),
      }),
      layer('screen', [group([box(0, 0, 136, 216, 16), fill('#3C2799')])], { op: T, p: fix([200, 150]) }),
      layer('phone', [group([box(0, 0, 156, 250, 26), fill('#9A83F5')])], { op: T, p: fix([200, 150]) }),
    ]);
  },
  /** A ringing handset in a speech bubble. The Lottie player supports no mattes, so the handset is drawn in white. */
  whatsapp_shake() {
    const T = 28;
    const turns = [0, 5, -5, 5, 0];
    const places = [25, 27.25, 24, 27.25, 25];
    const frames = [7, 10, 14, 18, 21];
    const handset = [
      group([box(0, 0, 5, 17, 2.5), fill('#FFFFFF')], { r: -45 }),
      group([box(0, 0, 9, 6, 2), fill('#FFFFFF')], { p: [-6, -3], r: -45 }),
      group([box(0, 0, 9, 6, 2), fill('#FFFFFF')], { p: [3, 6], r: -45 }),
    ];
    const made = doc('whatsapp-shake', 50, 50, T, [
      layer('handset', handset, {
        p: key([0, [25, 25]], ...frames.map((frame, at) => [frame, [places[at], 25]])),
        r: key(...frames.map((frame, at) => [frame, turns[at]])),
        s: key([3, [100, 100]], [7, [110, 110]], [21, [110, 110]], [25, [100, 100]]),
      }),
      layer('bubble', [
        group([oval(25, 24, 42), fill('#25C277')]),
        group([box(0, 0, 14, 14, 3), fill('#25C277')], { p: [10, 40], r: 20 }),
      ]),
    ]);
    return { ...made, fr: 24 };
  },
  // A tick or a cross that draws itself on a disc that pops up
  success: () =>
    badge('#12B76A', [
      [
        [-22, 2],
        [-6, 18],
        [24, -16],
      ],
    ]),
  failure: () =>
    badge('#F23B4B', [
      [
        [-17, -17],
        [17, 17],
      ],
      [
        [17, -17],
        [-17, 17],
      ],
    ]),
  // For the round badge of a document, which has its own colour. They loop, with a long pause.
  check_pending() {
    const T = 120;
    return doc('check pending', 100, 100, T, [
      layer(
        'hand',
        [
          group([
            poly([
              [0, 0],
              [0, -19],
            ]),
            line('#FFFFFF', 7),
          ]),
        ],
        { p: [50, 50], r: key([0, 0, 'line'], [T, 360]) },
      ),
      layer(
        'short hand',
        [
          group([
            poly([
              [0, 0],
              [13, 0],
            ]),
            line('#FFFFFF', 7),
          ]),
        ],
        { p: [50, 50] },
      ),
      layer('face', [group([oval(0, 0, 62), line('#FFFFFF', 7)])], { p: [50, 50] }),
    ]);
  },
  check_failed: () =>
    nod('check failed', [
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
    nod('check passed', [
      [
        [-20, 2],
        [-6, 16],
        [21, -14],
      ],
    ]),
  // A bar of light that sweeps over a document and back
  scan() {
    const T = 120;
    const way = key([0, [14, 50]], [60, [86, 50]], [T, [14, 50]]);
    return doc('scan', 100, 100, T, [
      layer('bar', [group([box(0, 0, 7, 92, 3), fill('#7EF295')])], { p: way }),
      layer('light', [group([box(0, 0, 26, 84, 8), fill('#7EF295', 30)])], { p: way }),
    ]);
  },
  // A pin that drops, followed by a tick
  address_verified() {
    const T = 120;
    const pin = {
      ty: 'sh',
      ks: fix({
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
    return doc('address verified', 300, 300, T, [
      ...[0, 1, 2, 3, 4, 5].map((i) =>
        layer(`spark ${i}`, [group([star(0, 0, 15, 4, 4, 20), fill(i % 2 ? '#FFD24A' : '#FFFFFF')])], {
          ip: 44 + i * 3,
          p: [150 + Math.round(118 * Math.cos(i * 1.047 - 1)), 150 + Math.round(108 * Math.sin(i * 1.047 - 1))],
          s: key(
            [44 + i * 3, [0, 0], 'back'],
            [60 + i * 3, [100, 100]],
            [84 + i * 3, [100, 100], 'in'],
            [100 + i * 3, [0, 0]],
          ),
        }),
      ),
      layer(
        'tick',
        [
          group([
            poly([
              [-20, 0],
              [-5, 15],
              [22, -15],
            ]),
            trim(key([34, 0, 'out'], [52, 100])),
            line('#12B76A', 11),
          ]),
        ],
        { p: [150, 136], ip: 34 },
      ),
      layer('pin', [group([oval(0, -12, 66), fill('#FFFFFF')]), group([pin, fill('#12B76A')])], {
        p: key([0, [150, 40], 'in'], [20, [150, 150], 'out'], [27, [150, 138], 'in'], [34, [150, 150]]),
        o: key([0, 0], [8, 100]),
      }),
      layer('ring', [group([oval(0, 0, 120, 40), line('#4FDB92', key([20, 8], [56, 1]))])], {
        p: [150, 212],
        ip: 20,
        s: key([20, [20, 20], 'out'], [56, [150, 150]]),
        o: key([20, 100], [56, 0]),
      }),
      layer('shadow', [group([oval(0, 0, 70, 18), fill('#000000', 35)])], {
        p: [150, 214],
        s: key([0, [30, 30]], [20, [100, 100]]),
      }),
    ]);
  },
  // Stars that twinkle over the tile of a bonus
  Stars() {
    const T = 91;
    const one = (name, x, y, R, t) =>
      layer(name, [group([star(0, 0, R, R * 0.24, 4, 10), fill('#FFC93C')])], {
        ip: t,
        p: [x, y],
        s: key([t, [0, 0], 'out'], [t + 30, [100, 100]], [t + 36, [100, 100], 'in'], [t + 66, [0, 0]]),
      });
    return {
      ...doc('Stars', 600, 600, T, [one('1', 420, 170, 110, 0), one('2', 170, 250, 76, 8), one('3', 390, 430, 62, 16)]),
      v: '5.7.3',
    };
  },
  spinner() {
    const T = 60;
    return doc('spinner', 120, 120, T, [
      layer(
        'arc',
        [
          group([
            oval(0, 0, 84),
            trim(key([0, 5], [30, 70], [T, 95]), key([0, 0], [30, 20], [T, 90])),
            line('#5B43C9', 10),
          ]),
        ],
        { p: [60, 60], r: key([0, 0, 'line'], [T, 360]) },
      ),
      layer('track', [group([oval(0, 0, 84), line('#E4E0FA', 10)])], { p: [60, 60] }),
    ]);
  },
};
function trim(e, s = fix(0)) {
  return { ty: 'tm', s: prop(s), e: prop(e), o: fix(0), m: 1 };
}
function poly(pts) {
  return { ty: 'sh', ks: fix({ i: pts.map(() => [0, 0]), o: pts.map(() => [0, 0]), v: pts, c: false }) };
}
function nod(name, lines) {
  const T = 150;
  return doc(name, 100, 100, T, [
    layer(
      'mark',
      lines.map((points) => group([poly(points), line('#FFFFFF', 9)])),
      {
        p: [50, 50],
        s: key([0, [100, 100]], [12, [122, 122]], [24, [92, 92]], [34, [100, 100]], [T, [100, 100]]),
      },
    ),
  ]);
}
function badge(c, lines) {
  const T = 60;
  return doc('badge', 120, 120, T, [
    ...lines.map((l, i) =>
      layer(
        `stroke ${i}`,
        [group([poly(l), trim(key([14 + i * 7, 0, 'out'], [30 + i * 7, 100])), line('#FFFFFF', 10)])],
        { p: [60, 60], ip: 14 + i * 7 },
      ),
    ),
    layer('disc', [group([oval(0, 0, 88), fill(c)])], { p: [60, 60], s: key([0, [0, 0], 'back'], [20, [100, 100]]) }),
    layer('halo', [group([oval(0, 0, 88), fill(c, 25)])], {
      p: [60, 60],
      s: key([8, [90, 90], 'out'], [40, [132, 132]]),
      o: key([8, 100], [40, 0]),
      ip: 8,
    }),
  ]);
}

/** Writes the named documents and returns their names. */
export function writeAnimations(folder, names) {
  for (const name of names) {
    seed = 11;
    fs.writeFileSync(path.join(folder, `${name}.json`), JSON.stringify(D[name]()));
  }
  return names;
}
