import { render, screen } from '@testing-library/react-native';
import { getWithdrawDetailsById } from '@/platform/features/withdrawal/calls';
import { WithdrawalDetails } from './WithdrawalDetails';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: require('react').useEffect,
}));
jest.mock('@/platform/features/withdrawal/calls', () => ({ getWithdrawDetailsById: jest.fn() }));

test('the details show another withdrawal if that is opened while they are still open below the list', () => {
  jest.mocked(getWithdrawDetailsById).mockReturnValue(new Promise(() => {}));
  const details = (transactionId: number) => (
    <WithdrawalDetails navigation={{} as never} route={{ params: { transactionId } } as never} />
  );
  render(details(1));
  screen.rerender(details(2));
  expect(getWithdrawDetailsById).toHaveBeenLastCalledWith(2);
});
