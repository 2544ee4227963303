import { useEffect, useEffectEvent, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Payments } from '@/platform/features/paymentMethods/Payments';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CustomModal } from '@/platform/ui/popups/CustomModal';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { AmountStep } from '../amount/AmountStep';
import { MessagePopUp } from '../components/MessagePopUp';
import { PaymentFailed } from '../components/PaymentFailed';
import { PaymentSuccess } from '../components/PaymentSuccess';
import { TokenizationPopup } from '../components/TokenizationPopup';
import { leavePayment } from '../payment/currentPayment';
import { chooseCardKeeping } from '../payment/runPayment';
import type { AddCashEntry } from '../routes';
import { useWalletScreen } from '../useWalletScreen';
import { shortfallOf } from '../WalletScreenState';

/** The player sees that the money is in before the game goes on. */
const DELTA_CLOSE_DELAY_MS = 3_000;
const SHEET_MS = 180;

interface Props {
  entry: AddCashEntry;
  navigation: ScreenProps<'AddCash'>['navigation'];
}

/** Add cash: the step that is open, and how the payment stands. */
export function WalletComponent({ entry, navigation }: Props) {
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const { run, amountStep, methodStep, notice, closeNotice, reload } = useWalletScreen(entry, leave);
  const isDeltaAmountFlow = shortfallOf(entry) !== undefined;

  const closing = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(closing.current), []);
  const goOn = () => {
    clearTimeout(closing.current);
    leave();
    entry.successCallback?.();
  };
  const goOnByItself = useEffectEvent(goOn);
  const isCharged = run.state === 'charged' || run.state === 'paid';
  const goesOn = isDeltaAmountFlow && typeof entry.successCallback === 'function';
  useEffect(() => {
    // Counted from the charge, whenever the receipt comes. Who leaves earlier has changed their mind.
    if (isCharged && goesOn) closing.current = setTimeout(() => goOnByItself(), DELTA_CLOSE_DELAY_MS);
  }, [isCharged, goesOn]);

  const orderDetails = run.state === 'paid' ? run.orderDetails : undefined;
  const showReceipt = useEffectEvent(() => {
    if (isDeltaAmountFlow) reload();
    else if (orderDetails) navigation.replace('AddCashSuccess', { orderDetails });
  });
  useEffect(() => {
    if (orderDetails) showReceipt();
  }, [orderDetails]);

  const closeReceipt = () => {
    leavePayment();
    // Nobody is left with a button that would pay the same once more.
    if (goesOn) goOn();
  };
  const isChecking = run.state === 'checking';
  return (
    <View style={styles.page}>
      {methodStep ? <Payments {...methodStep} /> : <AmountStep {...amountStep} />}
      <MessagePopUp msg={notice} type="ERROR" onDone={closeNotice} />
      <TokenizationPopup
        isOpen={run.state === 'asking'}
        onAction={chooseCardKeeping}
        showBonus={Boolean(methodStep?.showBonusForTokenizedCards)}
        data={methodStep?.paymentConfig.tokenization?.popup}
      />
      {(isChecking || run.state === 'charged') && (
        <PopupWindow ignoresTap onLeave={isChecking ? leave : () => {}}>
          <View aria-label="Payment" aria-busy style={styles.cover}>
            <ActivityIndicator size="large" color={COLORS.white} />
            {isChecking && (
              <TXText type={fontType.BC_14} style={styles.progress}>
                {languagesJson.getValue('addCash', 'loaderInProgress')}
              </TXText>
            )}
          </View>
        </PopupWindow>
      )}
      <CustomModal
        isDisplay={isDeltaAmountFlow && orderDetails !== undefined}
        animationDuration={SHEET_MS}
        alignAt="bottom"
      >
        <PaymentSuccess orderDetails={orderDetails} onClose={closeReceipt} />
      </CustomModal>
      <PaymentFailed failure={run.state === 'failed' ? run : undefined} onClose={leavePayment} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  progress: { marginTop: normalize(16), paddingHorizontal: normalize(32), textAlign: 'center' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: '#00000080', justifyContent: 'center' },
});
