import { pages } from './pages';
import { renderPage } from './renderPage';

const MONEY = /cash|deposit|withdraw|buy-in|KYC/i;

test.each(['/terms-and-conditions', '/privacy-policy', '/faqs'])('%s mentions money to cash players only', (path) => {
  const page = pages[path];
  if (!page) throw new Error('There is no such page');
  expect(renderPage(page, true)).not.toMatch(MONEY);
  expect(renderPage(page, false)).toMatch(MONEY);
});
