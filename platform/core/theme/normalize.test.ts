import type { Dimensions, PixelRatio } from 'react-native';

/** Loads the module again, because it measures the window while loading. */
function loadForWindow(width: number, height: number, density: number): typeof import('./normalize') {
  jest.resetModules();
  const native = require('react-native') as { Dimensions: typeof Dimensions; PixelRatio: typeof PixelRatio };
  const window = { width, height, scale: density, fontScale: 1 };
  native.Dimensions.set({ window, screen: window });
  return require('./normalize');
}

test.each([
  // width, height, density, size, axis, expected
  [360, 640, 3, 142.63, 'width', 143],
  [393, 851, 2.75, 14, 'width', 15],
  [393, 851, 2.75, 24, 'width', 26],
  [393, 851, 2.75, 100, 'height', 133],
  // In landscape, the width of the design still belongs to the shorter side.
  [851, 393, 2.75, 100, 'width', 109],
  [720, 1280, 2, 142.63, 'width', 286],
] as const)(
  'in a window of %d x %d at density %d, the size %d by %s becomes %d',
  (width, height, density, size, axis, expected) => {
    expect(loadForWindow(width, height, density).normalize(size, axis)).toBe(expected);
  },
);

test('normalizeFraction divides the scaled size, and returns 0 for a divisor of 0', () => {
  const { normalizeFraction } = loadForWindow(360, 640, 2);
  expect(normalizeFraction(1, 2)).toBe(0.5);
  expect(normalizeFraction(5, 0)).toBe(0);
});
