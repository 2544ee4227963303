const WINDOW = { width: 360, height: 640 };
const KEYBOARD_HEIGHT = 300;

test.each([
  // The page ends above the keyboard (`interactive-widget` in index.html).
  ['Chrome', false],
  // The keyboard covers the page, and zooming in changes the window's inner size.
  ['Safari', true],
])('zooming in while a field has the focus neither opens nor closes the keyboard in %s', (_browser, isSafari) => {
  const viewport = Object.assign(new EventTarget(), { height: WINDOW.height, scale: 1 });
  const page = { clientWidth: WINDOW.width, clientHeight: WINDOW.height };
  const textField = { matches: () => true };
  Object.assign(globalThis, {
    document: { activeElement: textField, documentElement: page },
    visualViewport: viewport,
    hasScreenKeyboard: () => true,
    innerWidth: WINDOW.width,
    innerHeight: WINDOW.height,
  });
  // Loaded only now, because the module reads the window's size when it is loaded.
  jest.resetModules();
  const { onKeyboard } = jest.requireActual<typeof import('./keyboard.web')>('./keyboard.web');
  const shown = jest.fn();
  const hidden = jest.fn();
  onKeyboard({ shown, hidden });
  const resize = ({ keyboardHeight = 0, scale = 1 }) => {
    const height = WINDOW.height - keyboardHeight;
    Object.assign(viewport, { height: height / scale, scale });
    if (isSafari) Object.assign(globalThis, { innerWidth: WINDOW.width / scale, innerHeight: WINDOW.height / scale });
    else page.clientHeight = height;
    viewport.dispatchEvent(new Event('resize'));
  };
  resize({ scale: 2 });
  expect(shown).not.toHaveBeenCalled();
  resize({ keyboardHeight: KEYBOARD_HEIGHT });
  expect(shown).toHaveBeenCalledWith(KEYBOARD_HEIGHT);
  resize({ keyboardHeight: KEYBOARD_HEIGHT, scale: 2 });
  expect(hidden).not.toHaveBeenCalled();
  resize({});
  expect(hidden).toHaveBeenCalled();
});
