/** Elements that users of a keyboard expect to press with the space key. */
const PRESSED_BY_SPACE = ':is([role=tab], [role=radio], [role=checkbox], [role=switch]):not(input)';
const PRESSED_BY_ENTER = '[role=link]:not(a)';

const pressWith = (wantedKey: string, elements: string) => (event: KeyboardEvent) => {
  const { key, repeat, target } = event;
  if (key !== wantedKey || !(target instanceof HTMLElement) || !target.matches(elements)) return;
  event.preventDefault();
  if (!repeat) target.click();
};

// React Native Web presses these elements only with Enter. The space key would scroll the page instead.
window.addEventListener('keydown', pressWith(' ', PRESSED_BY_SPACE));
// It leaves links to the browser, which only opens those with an address. `true`, because it also stops the event.
window.addEventListener('keydown', pressWith('Enter', PRESSED_BY_ENTER), true);
