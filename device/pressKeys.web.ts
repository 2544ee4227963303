/** Elements that users of a keyboard expect to press with the space key. The last ones are cards that contain buttons. */
const PRESSED_BY_SPACE =
  ':is([role=tab], [role=radio], [role=checkbox], [role=switch], [role=presentation]):not(input)';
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

// While Enter is held down, browsers press a button repeatedly, even one that has only just got the focus. A text field
// would submit its text again, such as a wrong code, which allows only a few attempts.
window.addEventListener(
  'keydown',
  (event) => {
    if (event.repeat && event.key === 'Enter' && (event.target as Element).matches('button, input'))
      event.preventDefault();
  },
  true,
);

/** Browsers leave the focused element where it is if only its edge is visible, such as the next card of a row. */
function showFocused() {
  const focused = document.activeElement;
  if (!focused) return;
  focused.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  // A card that floats above the page may still cover it.
  const { x, y, width, height } = focused.getBoundingClientRect();
  const onTop = document.elementFromPoint(x + width / 2, y + height / 2);
  if (onTop && !focused.contains(onTop)) focused.scrollIntoView({ block: 'center', inline: 'nearest' });
}

// Not on "keyup": the page also gets that after Ctrl+Tab from another tab, and must then stay where the player left it.
window.addEventListener(
  'keydown',
  ({ key, ctrlKey }) => {
    // The focus moves after this event.
    if (key === 'Tab' && !ctrlKey) setTimeout(showFocused);
  },
  true,
);

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowRight: 1, ArrowLeft: -1, ArrowUp: -1 };

// The arrow keys move the focus within a group of radio buttons. The space key then chooses, except in a date: there, the
// Tab key only stops at the chosen day, month and year, so that the arrow keys must choose.
window.addEventListener('keydown', (event) => {
  const { key, target } = event;
  const step = STEPS[key];
  if (!step || !(target instanceof HTMLElement) || !target.matches('[role=radio]')) return;
  event.preventDefault();
  const choices = target.closest('[role=radiogroup]')?.querySelectorAll<HTMLElement>('[role=radio]') ?? [];
  const next = choices[[...choices].indexOf(target) + step];
  next?.focus();
  if (next?.tabIndex === -1) next.click();
  showFocused();
});

// A button that is disabled while the app works loses the focus. Give it back, so that the player can press it again.
window.addEventListener('focusout', ({ target: button, relatedTarget }) => {
  if (relatedTarget || !(button instanceof HTMLButtonElement) || !button.disabled) return;
  const observer = new MutationObserver(() => {
    observer.disconnect();
    if (document.activeElement === document.body) button.focus({ preventScroll: true });
  });
  observer.observe(button, { attributeFilter: ['disabled'] });
});
