import { act, renderHook } from '@testing-library/react-native';
import { useInstantCheck } from './useInstantCheck';

const mockNavigate = jest.fn();
jest.mock('@/platform/core/navigation', () => ({ navigate: (name: string) => mockNavigate(name) }));
const mockVoterId = { documentType: 5, isAvailable: true };
jest.mock('./calls', () => ({
  getVerificationMethods: async () => ({ methods: { verificationMethods: [mockVoterId] } }),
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

test('a check that succeeds behind another screen opens the success screen once the form is in front', async () => {
  const { result } = renderHook(() => useInstantCheck({ route: {} } as never));
  await act(async () => {});
  await act(async () => result.current.typeNumber('ABC1234567'));
  await act(() => result.current.submit());
  expect(mockNavigate).not.toHaveBeenCalled();
  mockFocus();
  expect(mockNavigate).toHaveBeenCalledWith('InstantVerificationSuccess');
});
