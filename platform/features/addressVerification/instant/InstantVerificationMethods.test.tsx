import { fireEvent, render, screen } from '@testing-library/react-native';
import { replace } from '@/platform/core/navigation';
import { InstantVerificationMethods } from './InstantVerificationMethods';

jest.mock('@/platform/core/navigation');
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ isFocused: () => true }),
}));
let mockIsAvailable = true;
jest.mock('./calls', () => ({
  getVerificationMethods: async () => ({
    methods: { verificationMethods: [{ documentType: 5, isAvailable: mockIsAvailable }] },
  }),
  verifyInstantAddress: async () => ({ success: false, remark: 'We do not find this number.' }),
}));

const openForm = () => render(<InstantVerificationMethods navigation={{} as never} route={{} as never} />);

test('players whose document is refused, or who find no method, can verify their address by other documents', async () => {
  openForm();
  fireEvent.changeText(await screen.findByLabelText('Voter ID Number'), 'ABC1234567');
  expect(screen.queryByText('Verify Another Way')).toBeNull();
  fireEvent.press(screen.getByText('Verify'));
  fireEvent.press(await screen.findByText('Verify Another Way'));
  expect(replace).toHaveBeenCalledWith('AddressVerification');
  screen.unmount();

  mockIsAvailable = false;
  openForm();
  expect(await screen.findByText('Verify Another Way')).toBeOnTheScreen();
});
