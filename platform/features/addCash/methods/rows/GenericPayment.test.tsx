import { fireEvent, render, screen } from '@testing-library/react-native';
import type { MethodStepProps } from '../../stepProps';
import { useMethodStep } from '../useMethodStep';
import { GenericPayment } from './GenericPayment';

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: require('react').useEffect,
}));

const props = { amount: '500', paymentConfig: {} } as MethodStepProps;

/** A player who has paid with PhonePe's UPI app and with its wallet. Both have the same code. */
function PreferredPayment() {
  const { step } = useMethodStep(props);
  const saved = { paymentMethod: 'PHONEPE', paymentInstrument: 'PHONEPE', displayName: 'PhonePe', isSaved: true };
  return ['UPI', 'WALLET'].map((paymentType) => (
    <GenericPayment key={paymentType} row={{ ...saved, paymentType }} section="SAVED" step={step} />
  ));
}

test('a tap selects only one of two saved methods with the same code', async () => {
  await render(<PreferredPayment />);
  const selectedCount = () => screen.queryAllByRole('radio', { checked: true }).length;
  expect(selectedCount()).toBe(0);
  for (const row of screen.getAllByRole('radio')) {
    await fireEvent.press(row);
    expect(selectedCount()).toBe(1);
  }
});
