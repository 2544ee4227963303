import { act, renderHook } from '@testing-library/react-native';
import { AsyncStorageProvider } from '../storage';
import { useBankDraft } from './useBankDraft';

let mockUserId = '7';
jest.mock('../store/platformState', () => ({ platformState: () => ({ authStore: { userId: mockUserId } }) }));

const typed = { name: 'ASHA RAO', accountNumber: '501000123478', repeatedNumber: '', ifsc: '' };
const empty = { name: '', accountNumber: '', repeatedNumber: '', ifsc: '' };
type Form = Awaited<ReturnType<typeof openForm>>;
const openForm = () => renderHook(() => useBankDraft());

test.each<[string, (form: Form) => unknown, typeof empty]>([
  ['is restored after the phone has closed the app', () => {}, typed],
  ['is deleted when the form is sent', ({ result }) => result.current.deleteDraft(), empty],
  ['is deleted when the form is left', ({ unmount }) => unmount(), empty],
  ['is deleted at logout', () => AsyncStorageProvider.removeOnLogout(), empty],
  ['is not shown to another user', () => (mockUserId = '8'), empty],
  ['is deleted after half an hour', () => jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 30 * 60_000), empty],
])('the draft of a bank account %s', async (_name, happen, restored) => {
  mockUserId = '7';
  const first = await openForm();
  await act(async () => first.result.current.setForm(typed));
  await act(async () => void (await happen(first)));
  // The new form opens without the end of the old one, as when the app was closed by the phone.
  const { result } = await openForm();
  await act(async () => {});
  expect(result.current.form).toEqual(restored);
  jest.restoreAllMocks();
});
