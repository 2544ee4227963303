import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { http } from '@/platform/core/http/http';
import type { SavedWallet } from '../../records';
import type { MethodRow } from '../../setup/getAvailablePaymentMethods';
import { ManagePaymentMethodsModal } from './ManagePaymentMethodsModal';

const card = { paymentMethod: 'CARD', isSaved: true, cardFingerprint: 'f1', cardToken: 't1', cardNumber: '1111' };
const paytm = { paymentMethod: 'PAYTM', displayName: 'Paytm' };
const wallet = { id: 'w1', wallet: 'PAYTM', linked: true };

test.each([
  // What it is called, its section, its remove button, and what is saved before and after the removal.
  ['card', 'CARD', /^Delete/, { methods: [card] }, { methods: [] }],
  ['wallet', 'WALLET', /^Unlink/, { methods: [paytm], wallet }, { methods: [paytm] }],
] as const)(
  'a %s counts as removed if the response got lost but the refreshed list no longer has it',
  async (...testCase) => {
    const [, typeOfSection, removeButton, before, after] = testCase;
    jest.spyOn(http, 'request').mockRejectedValue(new Error('Network Error'));
    const onRemoved = jest.fn();
    const onRefresh = jest.fn();
    const sheet = (saved: { methods: readonly MethodRow[]; wallet?: SavedWallet }) => (
      <ManagePaymentMethodsModal
        typeOfSection={typeOfSection}
        methods={[...saved.methods]}
        wallet={saved.wallet}
        onClose={() => {}}
        onRemoved={onRemoved}
        onRefresh={onRefresh}
        onUnlinkPaytmSuccess={() => {}}
      />
    );
    render(sheet(before as never));
    fireEvent.press(screen.queryByLabelText(removeButton) ?? screen.getByText(removeButton));
    await act(async () => fireEvent.press(screen.getByText('Delete')));
    expect(onRefresh).toHaveBeenCalledTimes(1);
    expect(onRemoved).not.toHaveBeenCalled();
    screen.rerender(sheet(after as never));
    expect(onRemoved).toHaveBeenCalledTimes(1);
  },
);
