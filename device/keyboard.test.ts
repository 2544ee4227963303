test('zooming in while a field has the focus does not count as an open keyboard', () => {
  const viewport = Object.assign(new EventTarget(), { height: 640, scale: 1 });
  const document = { activeElement: { matches: () => true } };
  Object.assign(globalThis, { document, visualViewport: viewport, innerWidth: 360, innerHeight: 640 });
  const { onKeyboard } = jest.requireActual<typeof import('./keyboard.web')>('./keyboard.web');
  const shown = jest.fn();
  onKeyboard({ shown });
  const resizeTo = (height: number, scale: number) => {
    Object.assign(viewport, { height, scale });
    viewport.dispatchEvent(new Event('resize'));
  };
  resizeTo(320, 2);
  expect(shown).not.toHaveBeenCalled();
  resizeTo(340, 1);
  expect(shown).toHaveBeenCalledWith(300);
});
