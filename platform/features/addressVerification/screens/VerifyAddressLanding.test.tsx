import { render, screen, waitFor } from '@testing-library/react-native';
import { navigate } from '@/platform/core/navigation';
import { VerifyAddressLanding } from './VerifyAddressLanding';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
}));
jest.mock('@/platform/core/navigation');
let mockStatus = 'in review';
jest.mock('../calls', () => ({
  isKycDone: async () => true,
  isPanInReview: async () => false,
  verifyAddressStatus: async () => ({ aadhar: { status: mockStatus } }),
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
  screen.rerender(landing({ linkRoute: 'addressverification' }));
  await opensResult('rejected');
});
