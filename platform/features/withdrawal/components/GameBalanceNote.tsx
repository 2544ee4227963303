import type { StyleProp, TextStyle } from 'react-native';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { getCommaSeparatedNumber } from '@/platform/core/utils/amounts';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import type { WithdrawalOffer } from '../withdrawalRecords';

interface Props {
  offer: WithdrawalOffer;
  style?: StyleProp<TextStyle>;
}

/** Says how much of the player's winnings can no longer be withdrawn after they have taken the offer. */
export const GameBalanceNote = ({ offer: { gsAmount }, style }: Props) =>
  gsAmount ? (
    <TXText type={fontType.BC_12} color={THEME.notice} style={style}>
      {stringFormatting(languagesJson.getValue('tds', 'toGameBalanceInfo'), [getCommaSeparatedNumber(gsAmount)])}
    </TXText>
  ) : null;
