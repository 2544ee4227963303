import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { Icon, type IconName } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { VODLogo } from '@/platform/ui/VODLogo';
import type { WithdrawalOffer } from '../withdrawalRecords';
import { ChoiceCard, RadioMark } from './ChoiceCard';
import { GameBalanceNote } from './GameBalanceNote';

interface Props {
  offer: WithdrawalOffer;
  isChosen: boolean;
  isRecommended: boolean;
  startsExpanded: boolean;
  onChoose: () => void;
}

/** An offer to withdraw without TDS. A tap on the card chooses it; the arrow only shows or hides its details. */
export function WithdrawOfferCard({ offer, isChosen, isRecommended, startsExpanded, onChoose }: Props) {
  const [isExpanded, setExpanded] = useState(startsExpanded);
  const choose = () => {
    setExpanded(true);
    onChoose();
  };
  const gainText = `Get: ${getCommaSeparatedNumber(offer.totalUserGainedAmount ?? 0, false)}`;
  return (
    <View>
      <ChoiceCard isChosen={isChosen} onPress={choose}>
        <View style={styles.header}>
          <RadioMark isChosen={isChosen} />
          <TXText type={fontType.BC_16} weight={FONTS.bold} numberOfLines={1}>
            {gainText}
          </TXText>
          {isRecommended ? (
            <TXText type={fontType.BC_10} weight={FONTS.semiBold} style={styles.recommended}>
              {languagesJson.getValue('tds', 'recommended')}
            </TXText>
          ) : (
            <TXText type={fontType.BC_11} color={THEME.danger} numberOfLines={1} style={styles.title}>
              {offer.title}
            </TXText>
          )}
        </View>
        {isExpanded && (
          <>
            <Details offer={offer} />
            <GameBalanceNote offer={offer} />
          </>
        )}
      </ChoiceCard>
      <OpacitySurface
        aria-label={isExpanded ? 'Less' : 'More'}
        aria-expanded={isExpanded}
        onPress={() => setExpanded(!isExpanded)}
        style={styles.toggle}
      >
        <Icon name={isExpanded ? 'caret-up' : 'caret-down'} size={normalize(16)} />
      </OpacitySurface>
    </View>
  );
}

const text = textsOf('tds');

function Details({
  offer: { withdrawalAmount, gsAmount = 0, offerCredit, discountedWithdrawalFee = 0 },
}: Pick<Props, 'offer'>) {
  const discountCredits = offerCredit?.ds;
  return (
    <View style={styles.parts}>
      <Part icon="bank-fill" name={text('inBank')}>
        {getCommaSeparatedNumber(withdrawalAmount)}
      </Part>
      <Part icon="game-controller-fill" name={text('toGameBalance')}>
        {getCommaSeparatedNumber(gsAmount)}
      </Part>
      {discountCredits ? (
        <Part icon={<VODLogo logoStyle={styles.coin} />} name={text('extraReward')} color={THEME.success}>
          {`+${discountCredits}`}
        </Part>
      ) : (
        <Part icon="tag-fill" name={text('extraFee')} color={THEME.danger}>
          {`-${discountedWithdrawalFee}`}
        </Part>
      )}
    </View>
  );
}

interface PartProps {
  icon: IconName | ReactNode;
  name: string;
  color?: string;
  children: string;
}

const Part = ({ icon, name, color, children }: PartProps) => (
  <View style={styles.part}>
    {typeof icon === 'string' ? <Icon name={icon as IconName} size={normalize(18)} color={THEME.accent} /> : icon}
    <TXText type={fontType.BC_10} color={THEME.supportingText} numberOfLines={1}>
      {name}
    </TXText>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={color} numberOfLines={1}>
      {children}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  header: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), marginRight: normalize(32) },
  recommended: {
    backgroundColor: THEME.onWhite.success,
    borderRadius: normalize(6),
    marginLeft: 'auto',
    overflow: 'hidden',
    paddingHorizontal: normalize(8),
    paddingVertical: normalize(2),
  },
  title: { flex: 1, textAlign: 'right' },
  toggle: {
    alignItems: 'center',
    height: normalize(54),
    justifyContent: 'center',
    position: 'absolute',
    right: 0,
    top: 0,
    width: normalize(48),
  },
  parts: {
    borderColor: THEME.fieldLine,
    borderStyle: 'dashed',
    borderTopWidth: 1,
    flexDirection: 'row',
    gap: normalize(8),
    marginTop: normalize(4),
    paddingTop: normalize(12),
  },
  coin: { height: normalize(18), width: normalize(18) },
  part: { alignItems: 'center', flex: 1, gap: normalize(2) },
});
