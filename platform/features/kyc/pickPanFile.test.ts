import { type Picked, pickDocument } from '@/device/pickers';
import { navigate } from '@/platform/core/navigation';
import { type PickOptions, pickPanFile } from './pickPanFile';

let mockSession = 'first';
jest.mock('@/platform/core/http/sessionExpiry', () => ({ currentSession: () => mockSession }));
jest.mock('@/device/pickers', () => ({ pickDocument: jest.fn() }));
jest.mock('@/platform/core/navigation', () => ({ currentRoute: () => 'KYCLanding', navigate: jest.fn() }));

test('a second tap, which the device rejects, does not lose the file of the first', async () => {
  const file = { uri: 'file:///card.pdf', name: 'card.pdf', mimeType: 'application/pdf', sizeBytes: 1 };
  let choose = () => {};
  const chosen = new Promise<void>((resolve) => {
    choose = resolve;
  });
  jest.mocked(pickDocument).mockReturnValueOnce(chosen.then(() => ({ state: 'picked', file })));
  jest.mocked(pickDocument).mockRejectedValueOnce(new Error('Different document picking in progress'));
  const first = pickPanFile('DOCUMENT', {});
  await pickPanFile('DOCUMENT', {});
  choose();
  await first;
  expect(navigate).toHaveBeenCalledWith('UploadDocument', expect.objectContaining({ document: expect.anything() }));
});

/** Picks a file with a picker that stays open until the returned function ends it. */
function openPicker(options: PickOptions = {}) {
  let end = (_: Picked) => {};
  const picked = new Promise<Picked>((resolve) => {
    end = resolve;
  });
  jest.mocked(pickDocument).mockReturnValueOnce(picked);
  void pickPanFile('DOCUMENT', options);
  return async (answer: Picked) => {
    end(answer);
    await new Promise(setImmediate);
  };
}
const fileNamed = (name: string): Picked => ({
  state: 'picked',
  file: { uri: `file:///${name}`, name, mimeType: 'application/pdf', sizeBytes: 1 },
});

test.each<[string, Picked, string]>([
  ['closed', { state: 'cancelled' }, 'first.pdf'],
  ['used', fileNamed('second.pdf'), 'second.pdf'],
])('if a file arrives late and a second picker is then %s, only one file is uploaded', async (_, answer, sent) => {
  jest.mocked(navigate).mockClear();
  const endFirst = openPicker();
  const endSecond = openPicker();
  await endFirst(fileNamed('first.pdf'));
  await endSecond(answer);
  const document = expect.objectContaining({ name: sent });
  expect(jest.mocked(navigate).mock.calls).toEqual([['UploadDocument', expect.objectContaining({ document })]]);
});

test('a file that arrives late closes the sheet opened meanwhile, and is not shown to the next user', async () => {
  jest.mocked(navigate).mockClear();
  const closeSheet = jest.fn();
  const endFirst = openPicker({ closeSheet });
  closeSheet.mockClear();
  await endFirst(fileNamed('card.pdf'));
  expect(closeSheet).toHaveBeenCalled();
  expect(navigate).toHaveBeenCalledTimes(1);
  const endSecond = openPicker();
  mockSession = 'second';
  await endSecond(fileNamed('card.pdf'));
  expect(navigate).toHaveBeenCalledTimes(1);
});
