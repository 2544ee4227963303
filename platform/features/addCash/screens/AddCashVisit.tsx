import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CustomModal } from '@/platform/ui/popups/CustomModal';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { AmountStep } from '../amount/AmountStep';
import { MessagePopUp } from '../components/MessagePopUp';
import { PaymentFailed } from '../components/PaymentFailed';
import { PaymentSuccess } from '../components/PaymentSuccess';
import { TokenizationPopup } from '../components/TokenizationPopup';
import { Payments } from '../methods/Payments';
import { leavePayment } from '../payment/currentPayment';
import { chooseCardKeeping } from '../payment/runPayment';
import type { AddCashEntry } from '../routes';
import { useAddCashScreen } from '../useAddCashScreen';
import { useAfterPayment } from './useAfterPayment';

const SHEET_MS = 180;

interface Props {
  entry: AddCashEntry;
  navigation: ScreenProps<'AddCash'>['navigation'];
}

/** Add cash: the step that is open, and how the payment stands. */
export function AddCashVisit({ entry, navigation }: Props) {
  const leave = () => {
    if (navigation.isFocused()) navigation.goBack();
  };
  const { run, amountStep, methodStep, notice, closeNotice, reload } = useAddCashScreen(entry, leave);
  const { receiptHere, closeReceipt } = useAfterPayment({ entry, run, navigation, leave, reload });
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
          <View aria-label="Payment" aria-busy style={[styles.cover, isChecking && styles.underText]}>
            <ActivityIndicator size="large" color={COLORS.white} />
            {isChecking && (
              <TXText type={fontType.BC_14} style={styles.progress}>
                {languagesJson.getValue('addCash', 'loaderInProgress')}
              </TXText>
            )}
          </View>
        </PopupWindow>
      )}
      <CustomModal isDisplay={receiptHere !== undefined} animationDuration={SHEET_MS} alignAt="bottom">
        <PaymentSuccess orderDetails={receiptHere} onClose={closeReceipt} />
      </CustomModal>
      <PaymentFailed failure={run.state === 'failed' ? run : undefined} onClose={leavePayment} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  underText: { backgroundColor: '#000000D9' },
  progress: { marginTop: normalize(16), paddingHorizontal: normalize(32), textAlign: 'center' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: '#00000080', justifyContent: 'center' },
});
