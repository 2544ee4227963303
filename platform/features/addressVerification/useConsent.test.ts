import { act, renderHook } from '@testing-library/react-native';
import { navigate, replace } from '@/platform/core/navigation';
import { useConsent } from './useConsent';

let mockFocus = () => {};
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({
    isFocused: () => false,
    addListener: (_event: 'focus', listener: () => void) => {
      mockFocus = listener;
      return () => {};
    },
  }),
}));
jest.mock('@/platform/core/navigation', () => ({ navigate: jest.fn(), replace: jest.fn() }));
jest.mock('./calls', () => ({ getDigilockerLink: () => new Promise(() => {}) }));
jest.mock('./events', () => ({ consentPageShown: jest.fn() }));

test.each([
  ['callback?code=1', navigate, 'VerificationStatus'],
  // The status screen replaces the consent page, so that a player who refused can't return to it.
  ['callback?error=access_denied', replace, 'VerificationStatus'],
  ['callback?error=user_cancelled', navigate, 'AddressVerification'],
])(
  'a consent that ends at %s while another screen is in front navigates once that screen is closed',
  async (lastPage, method, screen) => {
    jest.mocked(navigate).mockClear();
    jest.mocked(replace).mockClear();
    const props = { route: { params: { state: 'Karnataka' } } } as Parameters<typeof useConsent>[0];
    const { result } = await renderHook(() => useConsent(props));
    const visit = (path: string, title = '') =>
      act(async () => result.current.onVisit({ loading: false, url: `https://locker.test/${path}`, title }));
    // The sign-in page. Pages before it can't end the consent.
    await visit('oauth_partner/register', 'Accounts | DigiLocker');
    await visit(lastPage);
    // Pages that load after the end are ignored.
    await visit('callback');
    expect(method).not.toHaveBeenCalled();
    mockFocus();
    expect([...jest.mocked(navigate).mock.calls, ...jest.mocked(replace).mock.calls]).toHaveLength(1);
    expect(method).toHaveBeenCalledWith(screen, expect.anything());
  },
);
