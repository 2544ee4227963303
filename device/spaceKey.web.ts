const CHOICES = ':is([role=tab], [role=radio], [role=checkbox], [role=switch]):not(input)';

// The library presses these by Enter alone, and a browser would scroll the page.
window.addEventListener('keydown', (event) => {
  const { key, repeat, target } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(CHOICES)) return;
  event.preventDefault();
  if (!repeat) target.click();
});
