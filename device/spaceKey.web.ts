const CHOICES = ':is([role=tab], [role=radio], [role=checkbox], [role=switch]):not(input)';

// React Native Web presses these elements only with Enter, and the browser would scroll the page.
window.addEventListener('keydown', (event) => {
  const { key, repeat, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(CHOICES)) return;
  event.preventDefault();
  if (!repeat) target.click();
});
