import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import type { AmountStepProps } from '../stepProps';
import { ChosenMethod } from './ChosenMethod';

interface Props {
  step: AmountStepProps;
  isKeyboardVisible: boolean;
}

/** The bottom of the amount step: the payment method, the pay button, and what the player declares by pressing it. */
export function FooterComponent({ step, isKeyboardVisible }: Props) {
  const { amount, isAmountValid, lastPaymentData: method, paymentConfig } = step;
  const restrictedStates = useSelector(({ splashStore }: PlatformState) => splashStore.restrictedStates);
  const canPay = isAmountValid && step.currentBreakdownDetails !== undefined;
  return (
    <>
      {method && paymentConfig && (
        <ChosenMethod
          method={method}
          amount={Number(amount)}
          paymentConfig={paymentConfig}
          disabled={!canPay}
          onChange={step.onContinue}
        />
      )}
      <MainButton
        title={
          isAmountValid ? stringFormatting(languagesJson.getValue('addCash', 'payAmount'), [Number(amount)]) : 'Pay'
        }
        disabled={!canPay}
        isBusy={step.isPaymentStarted}
        onPress={step.onPay}
        testID="onPress_PaymentStarted"
      />
      {/* In the Play Store edition, players verify their address instead. */}
      {!isKeyboardVisible && !isPaidPlaystoreFlavour() && (
        <TXText type={fontType.BC_10} color={THEME.supportingText} style={styles.declaration}>
          {`I’m 18+ and confirm that I’m not playing from ${restrictedStates}.`}
        </TXText>
      )}
    </>
  );
}

const styles = StyleSheet.create({ declaration: { lineHeight: normalize(14), textAlign: 'center' } });
