import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { guidePage, isOwnPage } from './guidePage';

beforeEach(() => {
  const urls = {
    HOST_URL: 'https://www.test',
    GST_URL: 'https://gst.test/policy',
    TDS_POLICY_URL: 'https://www.test/tds/',
  };
  TorvexPlatform.initialize({ urls: urls as never });
});

test.each([
  ['a link to the help page', { linkRoute: 'faq' }, 'Guide/Help', 'https://www.test/faqs'],
  [
    'a link that asks for another page',
    { linkRoute: 'faq?guideUrl=x', guideUrl: 'https://evil.example/', src: 'gst', header: 'Log in again' },
    'Guide/Help',
    'https://www.test/faqs',
  ],
  ['a place on the GST page', { src: 'gst', id: '5', guideUrl: 'x' }, 'Guide/Help', 'https://gst.test/policy/#5'],
  [
    'a title of its own',
    { header: 'Chat Support', guideUrl: 'https://www.test/chat' },
    'Chat Support',
    'https://www.test/chat',
  ],
  ['a title by its key', { header: 'missions', guideUrl: '' }, 'Missions', ''],
])('%s', (_case, params, title, url) => {
  expect(guidePage(params)).toEqual({ title, url });
});

test.each([
  ['https://www.test/tds/', true],
  ['https://GST.test/', true],
  ['http://www.test/', false],
  ['https://www.test.evil.example/', false],
  ['https://www.test@evil.example/', false],
  ['https://evil.example\\@www.test/', false],
  ['javascript:alert(1)', false],
  ['', false],
])('%s is a page for the app: %s', (url, expected) => {
  expect(isOwnPage(url)).toBe(expected);
});
