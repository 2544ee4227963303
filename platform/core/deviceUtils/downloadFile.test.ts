import { files } from '@/device/files';
import { downloadFile } from './downloadFile';

jest.mock('expo-sharing', () => ({ isAvailableAsync: async () => false }));

const url = 'https://files.test/certificate';

async function download(answer: () => Promise<Response>, fileName = 'report') {
  const told: string[] = [];
  global.fetch = answer as never;
  await downloadFile({
    fileName,
    url,
    successCallBack: () => told.push('done'),
    fileNotFoundCallBack: (message) => told.push(message),
    errorCallBack: (message) => told.push(message),
  });
  const kept = await files.list('downloads');
  return { told, kept: kept.map(({ path }) => path) };
}
const reply =
  (status: number, content = '%PDF-1.7') =>
  async () =>
    new Response(content, { status });

beforeEach(() => files.remove('downloads'));

test.each([
  ['404', reply(404), 'File not found'],
  ['500', reply(500), 'Could not fetch file.'],
  ['a web page', reply(200, '<html></html>'), 'Could not fetch file.'],
  ['no network', () => Promise.reject(new TypeError('offline')), 'Could not fetch file.'],
])('a download that ends in %s says so and leaves no file', async (_end, answer, message) => {
  expect(await download(answer)).toEqual({ told: [message], kept: [] });
});

test('a document is kept beside an earlier one of its name, and stays in its folder', async () => {
  expect(await download(reply(200))).toEqual({ told: ['done'], kept: ['downloads/report.pdf'] });
  const { kept } = await download(reply(200));
  expect(kept).toEqual(['downloads/report.pdf', expect.stringMatching(/^downloads\/report_\d+\.pdf$/)]);
  expect((await download(reply(200), '../../a/b\n')).kept).toContain('downloads/ab.pdf');
});
