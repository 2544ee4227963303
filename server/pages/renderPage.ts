import { pageLayout } from './pageLayout';
import type { WebPage } from './WebPage';

const escapeHtml = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Returns the page as HTML. The free edition gets it without the sections about money. */
export function renderPage({ title, intro, sections, offersApp }: WebPage, isFreeApp: boolean): string {
  const visibleSections = sections.filter(({ isForCash }) => !(isForCash && isFreeApp));
  const blocks = visibleSections.map(({ id, heading, text = [], list = [] }) => {
    const paragraphs = text.map((paragraph) => `<p>${escapeHtml(paragraph)}</p>`).join('');
    const items = list.map((item) => `<li>${escapeHtml(item)}</li>`).join('');
    const bullets = items && `<ul>${items}</ul>`;
    return `<section${id ? ` id="${id}"` : ''}><h2>${escapeHtml(heading)}</h2>${paragraphs}${bullets}</section>`;
  });
  const appButton = offersApp ? '<a class="mobile-download-btn" href="/get-app">Get the app</a>' : '';
  return pageLayout(escapeHtml(title), `${intro ? `<p>${escapeHtml(intro)}</p>` : ''}${blocks.join('\n')}${appButton}`);
}
