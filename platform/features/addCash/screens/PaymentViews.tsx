import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { system } from '@/device/system';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { COLORS } from '@/platform/core/theme/COLORS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { CustomModal } from '@/platform/ui/popups/CustomModal';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { ClassicPaymentSuccess } from '../classic/ClassicPaymentSuccess';
import { RetryWorth } from '../classic/RetryWorth';
import { MessagePopUp } from '../components/MessagePopUp';
import { PaymentFailed } from '../components/PaymentFailed';
import { PaymentSuccess } from '../components/PaymentSuccess';
import { TokenizationPopup } from '../components/TokenizationPopup';
import { closePayment } from '../payment/currentPayment';
import { answerCardStorage } from '../payment/runPayment';
import type { AddCashEntry } from '../routes';
import type { useAddCashScreen } from '../useAddCashScreen';
import { useAfterPayment } from './useAfterPayment';

const SHEET_ANIMATION_MS = 180;

export interface VisitProps {
  entry: AddCashEntry;
  /** When the player opened add cash. Opening it again for the same game doesn't count. */
  openedAt: number;
  navigation: ScreenProps<'AddCash'>['navigation'];
}

interface Props extends VisitProps {
  screen: ReturnType<typeof useAddCashScreen>;
}

/** Shows the state of the payment over add cash. The wallet that it was started with decides how the result looks. */
export function PaymentViews({ entry, openedAt, navigation, screen }: Props) {
  const { run, visit, notice, closeNotice, reload } = screen;
  const { setup, paymentConfig } = visit.configuration;
  const { receiptInSheet, closeReceipt, closeAddCash } = useAfterPayment({ entry, openedAt, run, navigation, reload });
  const payment = 'payment' in run ? run.payment : undefined;
  const isClassic = payment?.flow === 'classic';
  const needsKyc = Boolean(setup?.isBlocked && setup.showKyc);
  const text = textsOf('addCash');
  /** The server is asked whether money was taken, or for the receipt. That can take long, so the player may leave. */
  const progress =
    run.state === 'checking'
      ? text('loaderInProgress')
      : run.state === 'charged' && stringFormatting(text('paidUnseen'), [run.payment.facts.amount]);
  return (
    <>
      <MessagePopUp msg={notice} type="ERROR" onDone={closeNotice} />
      <TokenizationPopup
        isOpen={run.state === 'choosingCardStorage'}
        onAction={answerCardStorage}
        showBonus={Boolean(setup?.issueBonusForTokenizedCards)}
        data={paymentConfig?.tokenization?.popup}
      />
      {progress && (
        <PopupWindow ignoresTap onLeave={closeAddCash}>
          <View aria-label="Payment" aria-busy style={styles.cover}>
            <ActivityIndicator size="large" color={COLORS.white} />
            <TXText type={fontType.BC_14} style={styles.progress}>
              {progress}
            </TXText>
            {/* iPhones have no back button. */}
            {system === 'ios' && (
              <MainButton isQuiet title={text('goBack')} onPress={closeAddCash} style={styles.back} />
            )}
          </View>
        </PopupWindow>
      )}
      <CustomModal
        isDisplay={receiptInSheet !== undefined && !isClassic}
        animationDuration={SHEET_ANIMATION_MS}
        alignAt="bottom"
      >
        <PaymentSuccess orderDetails={receiptInSheet} onClose={closeReceipt} />
      </CustomModal>
      <ClassicPaymentSuccess
        paid={receiptInSheet && isClassic ? { order: receiptInSheet, deposit: payment.facts } : undefined}
        needsKyc={needsKyc}
        onClose={closeReceipt}
      />
      <PaymentFailed
        outcome={run.state === 'failed' ? run : undefined}
        onClose={closePayment}
        retryTitle={isClassic ? 'Try Again' : undefined}
      >
        {isClassic && <RetryWorth deposit={payment.facts} needsKyc={needsKyc} />}
      </PaymentFailed>
    </>
  );
}

const styles = StyleSheet.create({
  progress: { marginTop: normalize(16), paddingHorizontal: normalize(32), textAlign: 'center' },
  back: { alignSelf: 'center', marginTop: normalize(24) },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', backgroundColor: '#000000D9', justifyContent: 'center' },
});
