import { Directory, File } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import * as reports from '../analytics/SentryProvider';
import { downloadFile } from './downloadFile';

jest.mock('expo-sharing', () => ({ isAvailableAsync: async () => true, shareAsync: jest.fn(async () => {}) }));

const url = 'https://files.test/asha-verma/certificate';
const DOWNLOADS = new Directory('file:///storage/emulated/0/Download');

async function download(answer: () => Promise<Response>, fileName = 'report') {
  const told: string[] = [];
  global.fetch = answer as never;
  await downloadFile({
    fileName,
    url,
    successCallBack: (isKept) => told.push(isKept ? 'kept' : 'offered'),
    fileNotFoundCallBack: (message) => told.push(message),
    errorCallBack: (message) => told.push(message),
  });
  return { told, kept: DOWNLOADS.list().map(({ name }) => name) };
}
const reply =
  (status: number, content = '%PDF-1.7 … %%EOF\n', headers = {}) =>
  async () =>
    new Response(content, { status, headers });

beforeEach(() => DOWNLOADS.delete());

test.each([
  ['404', reply(404), 'File not found'],
  ['500', reply(500), 'Could not fetch file.'],
  ['a web page', reply(200, '<html></html>'), 'Could not fetch file.'],
  ['half a document', reply(200, '%PDF-1.7 ...', { 'Content-Length': '99' }), 'Could not fetch file.'],
  ['no network', () => Promise.reject(new TypeError('offline')), 'Could not fetch file.'],
])('a download that ends in %s says so and leaves no file', async (_end, answer, message) => {
  expect(await download(answer)).toEqual({ told: [message], kept: [] });
});

test('the developers hear of a server that fails, but not the address that it has made', async () => {
  const reportError = jest.spyOn(reports, 'reportError').mockImplementation();
  await download(reply(503));
  expect(reportError.mock.calls).toEqual([[new Error('paper: status 503'), 'answer']]);
});

test.each([
  ['begins with an empty line', reply(200, '\r\n%PDF-1.7 %%EOF')],
  ['has no end, but its whole length', reply(200, '%PDF-1.7', { 'Content-Length': '8' })],
])('a document that %s is kept', async (_way, answer) => {
  expect(await download(answer)).toEqual({ told: ['kept'], kept: ['report.pdf'] });
});

test('a document is kept beside an earlier one of its name, and stays in its folder', async () => {
  expect(await download(reply(200))).toEqual({ told: ['kept'], kept: ['report.pdf'] });
  const { kept } = await download(reply(200));
  expect(kept).toEqual(['report.pdf', expect.stringMatching(/^report_\d+\.pdf$/)]);
  expect((await download(reply(200), '../../a/b\n')).kept).toContain('ab.pdf');
  expect(shareAsync).not.toHaveBeenCalled();
});

test.each([
  ['closed', jest.spyOn(Directory.prototype, 'createFile')],
  ['full', jest.spyOn(File.prototype, 'write')],
])(
  "where the phone's downloads are %s, its owner is asked for a place, and not told that it is there",
  async (_, spy) => {
    const fail = () => {
      throw new Error('Not here');
    };
    spy.mockImplementationOnce(fail).mockImplementationOnce(fail);
    expect(await download(reply(200))).toEqual({ told: ['offered'], kept: [] });
    expect(shareAsync).toHaveBeenCalledWith(expect.stringContaining('downloads/report'), expect.anything());
  },
);
