const WINDOW_HEIGHT = 640;
const KEYBOARD_HEIGHT = 300;

test('zooming in while a field has the focus does not count as an open keyboard', () => {
  const viewport = Object.assign(new EventTarget(), { height: WINDOW_HEIGHT, scale: 1 });
  const textField = { matches: () => true };
  Object.assign(globalThis, {
    document: { activeElement: textField },
    visualViewport: viewport,
    innerWidth: 360,
    innerHeight: WINDOW_HEIGHT,
  });
  // Loaded only now, because the module reads the window's size when it is loaded.
  const { onKeyboard } = jest.requireActual<typeof import('./keyboard.web')>('./keyboard.web');
  const shown = jest.fn();
  onKeyboard({ shown });
  const resizeTo = ({ height, scale }: { height: number; scale: number }) => {
    Object.assign(viewport, { height, scale });
    viewport.dispatchEvent(new Event('resize'));
  };
  resizeTo({ height: WINDOW_HEIGHT / 2, scale: 2 });
  expect(shown).not.toHaveBeenCalled();
  resizeTo({ height: WINDOW_HEIGHT - KEYBOARD_HEIGHT, scale: 1 });
  expect(shown).toHaveBeenCalledWith(KEYBOARD_HEIGHT);
});
