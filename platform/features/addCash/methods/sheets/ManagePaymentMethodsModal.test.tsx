import { act, fireEvent, render, screen } from '@testing-library/react-native';
import axios from 'axios';
import type { MethodRow } from '../../setup/getAvailablePaymentMethods';
import { ManagePaymentMethodsModal } from './ManagePaymentMethodsModal';

const card = { paymentMethod: 'CARD', isSaved: true, cardFingerprint: 'f1', cardToken: 't1', cardNumber: '1111' };

test('a card whose removal nobody has answered is removed once the list lacks it', async () => {
  jest.spyOn(axios, 'request').mockRejectedValue(new Error('Network Error'));
  const onRemoved = jest.fn();
  const sheet = (methods: MethodRow[]) => (
    <ManagePaymentMethodsModal
      typeOfSection="CARD"
      methods={methods}
      onClose={() => {}}
      onRemoved={onRemoved}
      onRefresh={() => {}}
      onUnlinkPaytmSuccess={() => {}}
    />
  );
  render(sheet([card as MethodRow]));
  fireEvent.press(screen.getByLabelText(/^Delete/));
  await act(async () => fireEvent.press(screen.getByText('Delete')));
  expect(onRemoved).not.toHaveBeenCalled();
  screen.rerender(sheet([]));
  expect(onRemoved).toHaveBeenCalledTimes(1);
});
