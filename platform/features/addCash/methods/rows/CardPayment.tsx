import { StyleSheet, View } from 'react-native';
import type { TokenizationConfig } from '@/platform/core/remoteConfig/configRecords';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { isMaxAddLimitError } from '../../setup/paymentMethodConfig';
import { MethodRowFrame, RowArrow, RowNote } from '../components/MethodRowFrame';
import type { MethodRowProps } from './GenericPayment';

export interface CardRowProps extends MethodRowProps {
  /** The player gets a bonus for letting the payment service store a card securely, as a token. */
  showBonusForTokenizedCards: boolean;
  tokenization?: TokenizationConfig;
}

/** The row that opens the form for a new card. */
export function CardPayment({ row, step, showBonusForTokenizedCards, tokenization }: CardRowProps) {
  const isAboveLimit = isMaxAddLimitError(step.amount, row.maxAmountLimit);
  const bonusText = showBonusForTokenizedCards && tokenization?.addNewCardMsg;
  return (
    <MethodRowFrame
      image="card"
      title={row.displayName}
      details={
        <>
          <Image
            alt="Visa, Mastercard, RuPay"
            source={{ uri: CdnImages.cardType }}
            resizeMode="contain"
            style={styles.cardTypes}
          />
          {bonusText && (
            <View style={styles.bonus}>
              <RowNote text={bonusText} color={THEME.onWhite.success} />
            </View>
          )}
        </>
      }
      option={row}
      step={step}
      isDimmed={isAboveLimit}
      end={<RowArrow />}
      disabled={isAboveLimit}
      onPress={() => step.openView({ method: 'CARD' })}
    />
  );
}

const styles = StyleSheet.create({
  bonus: {
    backgroundColor: `${THEME.onWhite.success}10`,
    borderRadius: normalize(6),
    marginTop: normalize(4),
    paddingBottom: normalize(4),
    paddingHorizontal: normalize(6),
    paddingTop: normalize(2),
  },
  cardTypes: { height: normalize(20), marginTop: normalize(4), width: normalize(191) },
});
