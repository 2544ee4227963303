import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSelector } from 'react-redux';
import { secureEntryProps } from '@/device/secureEntryProps';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { textsOf } from '@/platform/i18n/languagesJson';
import { TextInput } from '@/platform/ui/fields/TextInput';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PaymentLogo } from '../components/PaymentLogo';
import { usePaymentInput } from '../payment/attempt';
import type { PaymentChoice } from '../records';
import type { ClassicStepProps } from './classicStep';
import { confirmTitle, methodProblem, payButtonMethod, paytmShortfall } from './footerTexts';
import { useShake } from './useShake';

const text = textsOf('addCash');
const MAX_CVV_DIGITS = 4;

interface Props {
  step: ClassicStepProps;
  isKeyboardVisible: boolean;
}

/** The bottom of the classic amount step: the suggested method, the pay button, and the player's declaration. */
export function ClassicFooterComponent({ step, isKeyboardVisible }: Props) {
  const { isAmountValid, isLoading, hasSdkTakenOver, isPaymentStarted, refusal, onRefusalSeen } = step;
  const restrictedStates = useSelector(({ splashStore }: PlatformState) => splashStore.restrictedStates);
  const [cvv, setCvv, clearCvv] = usePaymentInput('');
  // A CVV is for one payment only and is never stored. Add cash reloads after a payment.
  const isCvvOutdated = isLoading || hasSdkTakenOver;
  useEffect(() => {
    if (isCvvOutdated) clearCvv();
  }, [isCvvOutdated, clearCvv]);

  const method = payButtonMethod(step);
  const shortfall = paytmShortfall(method, Number(step.amount));
  /** Why the last attempt to pay was refused. The amount field shows refusals of the amount. */
  const methodRefusal = refusal?.of === 'method' ? refusal : undefined;
  const shakeStyle = useShake(methodRefusal);
  const errorText = methodRefusal?.message || methodProblem(method, Number(step.amount));
  const changeColor = isLoading ? THEME.faintText : THEME.accent;
  const changeCvv = (typed: string) => {
    setCvv(typed);
    if (refusal) onRefusalSeen();
  };
  return (
    <>
      {method && (
        <View>
          <View style={styles.method}>
            {!isKeyboardVisible && <PayUsing />}
            <MethodName method={method} />
            {method.paymentType === 'CARD' && (
              <TextInput
                aria-label={text('cvvHeading')}
                placeholder="CVV"
                placeholderTextColor={THEME.faintText}
                inputMode="numeric"
                returnKeyType="done"
                maxLength={MAX_CVV_DIGITS}
                value={cvv}
                onChangeText={changeCvv}
                {...secureEntryProps}
                style={[styles.cvv, secureEntryProps.style, methodRefusal && styles.invalid]}
              />
            )}
            <OpacitySurface disabled={isLoading} onPress={step.onChangeMode} style={styles.change}>
              <TXText type={fontType.BC_12} weight={FONTS.medium} color={changeColor} style={styles.changeText}>
                {text(isKeyboardVisible ? 'change' : 'changeMode')}
              </TXText>
              <Icon name="caret-right" size={normalize(12)} color={changeColor} />
            </OpacitySurface>
          </View>
          {errorText !== '' && (
            <Animated.View style={shakeStyle}>
              <TXText role="alert" type={fontType.BC_12} color={THEME.danger} style={styles.error}>
                {errorText}
              </TXText>
            </Animated.View>
          )}
        </View>
      )}
      <View style={styles.buttonRow}>
        {shortfall !== undefined && !isKeyboardVisible && (
          <View style={styles.shortfall}>
            <TXText type={fontType.BC_16} weight={FONTS.semiBold}>
              {shortfall}
            </TXText>
          </View>
        )}
        <MainButton
          title={confirmTitle(method, Number(step.amount), isKeyboardVisible)}
          // If loading failed, there is no method to pay with.
          disabled={isLoading || !step.paymentConfig || !isAmountValid}
          isBusy={isPaymentStarted}
          onPress={() => step.onContinue(method, cvv)}
          style={styles.fill}
          testID="onPress_PaymentStarted"
        />
      </View>
      <TXText type={fontType.BC_10} color={THEME.supportingText} style={styles.declaration}>
        You can play with this money, but not withdraw it.
      </TXText>
      {/* In the Play Store edition, players verify their address instead. */}
      {!isKeyboardVisible && !isPaidPlaystoreFlavour() && (
        <TXText type={fontType.BC_10} color={THEME.supportingText} style={styles.declaration}>
          {`I’m 18+ and confirm that I’m not playing from ${restrictedStates}.`}
        </TXText>
      )}
    </>
  );
}

const PayUsing = () => (
  <View>
    {['PAY', 'USING'].map((word) => (
      <TXText key={word} type={fontType.BC_10} color={THEME.supportingText}>
        {word}
      </TXText>
    ))}
  </View>
);

function MethodName({ method }: { method: PaymentChoice }) {
  const { mainImage, displayName, subDisplayName } = method.displayConfig;
  const balance = method.paymentType === 'PAYTM' ? method.data.currentBalance : undefined;
  return (
    <>
      <PaymentLogo image={mainImage} size={normalize(28)} />
      <View style={styles.fill}>
        <TXText type={fontType.BC_13} weight={FONTS.medium} numberOfLines={1}>
          {displayName}
        </TXText>
        {typeof balance === 'number' && (
          <TXText type={fontType.BC_11} color={THEME.supportingText}>
            {`${text('balance')} ₹${balance}`}
          </TXText>
        )}
        {subDisplayName && (
          <TXText type={fontType.BC_11} color={THEME.supportingText} numberOfLines={1}>
            {subDisplayName}
          </TXText>
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  method: {
    alignItems: 'center',
    backgroundColor: THEME.card,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(8),
    minHeight: normalize(52),
    paddingLeft: normalize(12),
  },
  cvv: {
    backgroundColor: THEME.field,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(10),
    borderWidth: 1.5,
    color: THEME.text,
    fontSize: normalize(14),
    height: normalize(40),
    textAlign: 'center',
    width: normalize(60),
  },
  invalid: { borderColor: THEME.danger },
  change: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(2),
    minHeight: 48,
    paddingRight: normalize(10),
  },
  changeText: { maxWidth: normalize(74), textAlign: 'right' },
  error: { marginTop: normalize(6) },
  buttonRow: { flexDirection: 'row', gap: normalize(8) },
  shortfall: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    borderWidth: 1,
    justifyContent: 'center',
    minWidth: normalize(80),
    paddingHorizontal: normalize(12),
  },
  declaration: { lineHeight: normalize(14), textAlign: 'center' },
});
