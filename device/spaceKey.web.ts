/** Elements that users of a keyboard expect to press with the space key. */
const PRESSED_BY_SPACE = ':is([role=tab], [role=radio], [role=checkbox], [role=switch]):not(input)';

// React Native Web presses these elements only with Enter. The space key would scroll the page instead.
window.addEventListener('keydown', (event) => {
  const { key, repeat, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(PRESSED_BY_SPACE)) return;
  event.preventDefault();
  if (!repeat) target.click();
});
