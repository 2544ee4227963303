import { pageLayout } from './pageLayout';
import type { WebPage } from './WebPage';

const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

export function renderPage({ title, intro, sections, offersApp }: WebPage, isFreeApp: boolean): string {
  const shown = sections.filter(({ isForCash }) => !(isForCash && isFreeApp));
  const blocks = shown.map(({ id, heading, text = [], list = [] }) => {
    const paragraphs = text.map((paragraph) => `<p>${escaped(paragraph)}</p>`).join('');
    const items = list.map((item) => `<li>${escaped(item)}</li>`).join('');
    const bullets = items && `<ul>${items}</ul>`;
    return `<section${id ? ` id="${id}"` : ''}><h2>${escaped(heading)}</h2>${paragraphs}${bullets}</section>`;
  });
  const offer = offersApp ? '<a class="mobile-download-btn" href="/get-app">Get the app</a>' : '';
  return pageLayout(escaped(title), `${intro ? `<p>${escaped(intro)}</p>` : ''}${blocks.join('\n')}${offer}`);
}
