import { act, renderHook } from '@testing-library/react-native';
import { useInstantCheck } from './useInstantCheck';

const mockNavigate = jest.fn();
jest.mock('@/platform/core/navigation', () => ({ navigate: (name: string) => mockNavigate(name) }));
jest.mock('./calls', () => ({
  getVerificationMethods: async () => ({ methods: { verificationMethods: [{ documentType: 5, isAvailable: true }] } }),
  verifyInstantAddress: async () => ({ success: true }),
}));

let mockFocus = () => {};
const mockNavigation = {
  isFocused: () => false,
  addListener: (_event: 'focus', listener: () => void) => {
    mockFocus = listener;
    return () => {};
  },
};
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));

test('a successful check that ends behind another screen opens its page once the form is in front', async () => {
  const { result } = renderHook(() => useInstantCheck({ route: {} } as never));
  await act(async () => {});
  await act(async () => result.current.typeNumber('ABC1234567'));
  await act(() => result.current.check());
  expect(mockNavigate).not.toHaveBeenCalled();
  mockFocus();
  expect(mockNavigate).toHaveBeenCalledWith('InstantVerificationSuccess');
});
