import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { navigate } from '@/platform/core/navigation';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { optionChosen, optionsShown } from '../events';
import { chooseAmount, withdrawalInProgress } from '../withdrawalInProgress';
import type { WithdrawalOption } from '../withdrawalRecords';
import { ChoiceCard, RadioMark } from './ChoiceCard';

/** Lets the player withdraw with TDS, or continue to the offers that avoid it (`isOfferFlow`). */
export function WithdrawalOptionsPopup({ data: { options }, onClose }: DialogProps<{ options: WithdrawalOption[] }>) {
  const [chosenIndex, setChosenIndex] = useState(0);
  useEffect(() => optionsShown(), []);
  const chosen = options[chosenIndex] as WithdrawalOption;
  const amountOf = ({ totalAmount }: WithdrawalOption) => getCommaSeparatedNumber(totalAmount);
  const proceed = () => {
    onClose();
    const withdrawal = withdrawalInProgress();
    // If the withdraw screen has closed meanwhile, that has cancelled the withdrawal.
    if (withdrawal.state !== 'choosing') return;
    optionChosen(chosen, withdrawal.chosen.amount);
    // The offers can be for another amount than the player has typed.
    if (chosen.isOfferFlow) chooseAmount(chosen.totalAmount);
    navigate(chosen.isOfferFlow ? 'WithdrawOffer' : 'withdrawalconfirmationgst');
  };
  return (
    <Sheet
      title={languagesJson.getValue('withDrawScreen', 'withdrawOptions')}
      main={{
        title: `${languagesJson.getValue('withDrawScreen', 'continueWith')} ${amountOf(chosen)}`,
        onPress: proceed,
      }}
      onClose={onClose}
    >
      <View role="radiogroup" style={styles.options}>
        {options.map((option, index) => (
          <ChoiceCard
            key={`${option.isOfferFlow} ${option.label} ${option.totalAmount}`}
            isChosen={index === chosenIndex}
            onPress={() => setChosenIndex(index)}
          >
            <View style={styles.header}>
              <TXText type={fontType.BC_16} weight={option.isOfferFlow ? FONTS.bold : FONTS.regular}>
                {amountOf(option)}
              </TXText>
              {option.label ? (
                <TXText type={fontType.BC_10} weight={FONTS.semiBold} style={styles.badge}>
                  {option.label}
                </TXText>
              ) : null}
              <View style={styles.mark}>
                <RadioMark isChosen={index === chosenIndex} />
              </View>
            </View>
            {!option.isOfferFlow && (
              <TXText type={fontType.BC_12} color={THEME.supportingText}>
                Get{' '}
                <TXText type={fontType.BC_14} weight={FONTS.semiBold}>
                  {getCommaSeparatedNumber(option.netAmount)}
                </TXText>{' '}
                in your bank account
              </TXText>
            )}
            <TXText type={fontType.BC_12} color={option.isOfferFlow ? THEME.success : THEME.danger}>
              {getCommaSeparatedNumber(option.tdsDeducted)} {languagesJson.getValue('withDrawScreen', 'tdsApplicable')}
            </TXText>
          </ChoiceCard>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  options: { gap: normalize(12) },
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  badge: {
    backgroundColor: THEME.onWhite.success,
    borderRadius: normalize(6),
    overflow: 'hidden',
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(2),
  },
  mark: { marginLeft: 'auto' },
});
