/*
 * Renders the landing screen with mocked server calls and checks the last `navigate` call, which
 * must open the result screen with the matching record. The variables below hold the mocked
 * server's answer, so a test sets them before the render that should see them.
 */
import { render, screen, waitFor } from '@testing-library/react-native';
import { VERIFICATION_STATUS } from '@/platform/core/identity/addressStatus';
import { navigate } from '@/platform/core/navigation';
import { VerifyAddressLanding } from './VerifyAddressLanding';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
}));
jest.mock('@/platform/core/navigation');
/**
 * Jest lifts `jest.mock` above these declarations and lets a factory use variables of this file
 * only if their names begin with "mock". They are read at each call, so a later assignment takes
 * effect.
 */
let mockStatus = 'in review';
let mockVoter: object | undefined;
jest.mock('../calls', () => ({
  isKycDone: async () => true,
  isPanInReview: async () => false,
  verifyAddressStatus: async () => ({ aadhar: { status: mockStatus }, voter: mockVoter }),
  getAddressDocModes: async () => [],
}));

const landing = (params: object) => <VerifyAddressLanding navigation={{} as never} route={{ params } as never} />;

test('a second link shows the current result, although the screen is still open below the first one', async () => {
  const opensResult = (status: string) =>
    waitFor(() => {
      const result = expect.objectContaining({ landingScreenData: { status } });
      expect(navigate).toHaveBeenLastCalledWith('VerificationStatus', result);
    });
  render(landing({ linkRoute: 'addressverification' }));
  await opensResult('in review');
  mockStatus = 'rejected';
  // `landing` builds a new `params` object. Its content is the same, but the screen compares
  // identity, so this counts as another link.
  screen.rerender(landing({ linkRoute: 'addressverification' }));
  await opensResult('rejected');
});

test('a voter ID in review is shown instead of an Aadhaar card that was refused earlier', async () => {
  mockStatus = 'rejected';
  mockVoter = { status: VERIFICATION_STATUS.MANUAL_REVIEW };
  render(landing({}));
  await waitFor(() =>
    expect(navigate).toHaveBeenLastCalledWith(
      'VerificationStatus',
      expect.objectContaining({ fromVoterScreen: true, landingScreenData: mockVoter }),
    ),
  );
});
