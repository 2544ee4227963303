test.each([
  ['android', 360, 592, 360],
  ['android', 412, 915, 412],
  ['ios', 320, 568, 320],
  ['ios', 375, 667, 375],
  ['ios', 393, 852, 393],
  // Foldables and tablets are too broad for their height.
  ['android', 673, 841, 512],
  ['ios', 466, 684, 385],
  ['ios', 768, 1024, 576],
])('on %s, a window of %d x %d is laid out like a phone with a width of %d', (system, width, height, usedWidth) => {
  jest.isolateModules(() => {
    jest.doMock('./system', () => ({ system }));
    jest.spyOn(require('react-native').Dimensions, 'get').mockReturnValue({ width, height });
    expect(Math.floor(require('./window').appWindow().shorter)).toBe(usedWidth);
  });
});
