import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { ErrorLine } from '@/platform/ui/ErrorLine';
import { MainButton } from '@/platform/ui/MainButton';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { TextInput } from '@/platform/ui/TextInput';
import { Trouble } from '@/platform/ui/Trouble';
import { getAddCashOfferPacks } from '../calls';
import type { AmountStepProps } from '../stepProps';

/** How much is added. */
export function AmountStep(step: AmountStepProps) {
  const { amount, isAmountValid, minAmount, maxAmount, isLoading, lastPaymentData, setCurrentBreakdownDetails } = step;
  const takePack = useEffectEvent(setCurrentBreakdownDetails);
  useEffect(() => {
    if (!isAmountValid) return;
    let isWanted = true;
    void getAddCashOfferPacks(amount, 1).then((reply) => {
      const packs = reply.success ? reply.body.data?.data : undefined;
      if (isWanted) takePack(packs?.find(({ transactionAmount }) => transactionAmount === Number(amount)));
    });
    return () => {
      isWanted = false;
    };
  }, [amount, isAmountValid]);

  const onBack = () => step.onPressBack();
  const title = languagesJson.getValue('addCash', 'addCash');
  if (step.errorMsg) {
    return (
      <Screen title={title} onBack={onBack} isFixed>
        <Trouble onRetry={step.onRetry} />
      </Screen>
    );
  }
  const method = lastPaymentData?.displayConfig;
  return (
    <Screen
      title={title}
      onBack={onBack}
      footer={
        <>
          <MainButton
            title={isAmountValid ? stringFormatting(languagesJson.getValue('addCash', 'payAmount'), [amount]) : 'Pay'}
            disabled={!isAmountValid || !step.currentBreakdownDetails}
            isBusy={step.isPaymentStarted}
            onPress={step.onPay}
          />
          {method && (
            <MainButton
              isQuiet
              title={`${method.subDisplayName ?? method.displayName} · ${languagesJson.getValue('addCash', 'change')}`}
              onPress={step.onContinue}
            />
          )}
        </>
      }
    >
      <TXText type={fontType.BC_14} color={THEME.supportingText}>
        {languagesJson.getValue('addCash', 'amountToAdd')}
      </TXText>
      <View style={styles.row}>
        <TXText type={fontType.BC_32} weight={FONTS.semiBold}>
          ₹
        </TXText>
        {isLoading ? (
          <Shimmer height={normalize(32)} width={normalize(120)} />
        ) : (
          <TextInput
            aria-label={languagesJson.getValue('addCash', 'enterAmount')}
            inputMode="numeric"
            value={amount}
            onChangeText={step.onChangeAmount}
            style={styles.field}
          />
        )}
      </View>
      <ErrorLine text={isLoading || isAmountValid ? '' : limitMessage(amount, minAmount, maxAmount, step)} />
    </Screen>
  );
}

const limitMessage = (amount: string, least: number, most: number, { minAmountErrorMsg }: AmountStepProps) =>
  Number(amount) > most
    ? stringFormatting(languagesJson.getValue('addCash', 'amountmaxLimitCrossNew'), [most])
    : stringFormatting(minAmountErrorMsg, [least]);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderBottomColor: THEME.fieldLine,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: normalize(8),
    minHeight: 56,
  },
  field: {
    color: THEME.text,
    flex: 1,
    fontFamily: FONTS.semiBold,
    fontSize: normalize(32),
    minHeight: 56,
    minWidth: 0,
  },
});
