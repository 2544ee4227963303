/*
 * Draws the bottom part of a withdrawal confirmation: the destination, up to two notes and the
 * button. It holds no state and leaves the action itself to `onConfirm`. The notes are independent
 * of each other, as one depends on `offer` and the other on `tds`, so both, either or neither can
 * appear.
 */
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { openTdsPolicy } from '../../tax/openTdsPolicy';
import { destinationName } from '../withdrawalMethods';
import type { Destination, WithdrawalOffer } from '../withdrawalRecords';
import { GameBalanceNote } from './GameBalanceNote';

interface Props {
  destination: Destination;
  /** The offer that the player has chosen to avoid TDS. */
  offer?: WithdrawalOffer;
  /**
   * Decides only whether the TDS note appears; the amount itself is not displayed here. Both 0 and
   * undefined hide the note. The footer tests it with a ternary because `tds && …` would pass a
   * bare 0 to the `View`, and React Native allows text only inside a text component.
   */
  tds?: number;
  onConfirm: () => void;
}

/** The footer of the screens that confirm a withdrawal: says where the money goes, and has the final button. */
export const ConfirmFooter = ({ destination, offer, tds, onConfirm }: Props) => (
  <View style={styles.footer}>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold} style={styles.centred}>
      {stringFormatting(languagesJson.getValue('withDrawScreen', 'moneyGoesTo'), [destinationName(destination)])}
    </TXText>
    {offer && <GameBalanceNote offer={offer} style={styles.centred} />}
    {tds ? <TdsNote /> : null}
    <MainButton title={languagesJson.getValue('tds', 'confirmAndProceed')} onPress={onConfirm} />
  </View>
);

/**
 * The explicit `{' '}` keeps a space before the link, as JSX drops the line break there.
 */
const TdsNote = () => (
  <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.centred}>
    {languagesJson.getValue('tds', 'newGuidelinesLine1')} {languagesJson.getValue('tds', 'newGuidelinesLine2')}{' '}
    <TXLinkText
      type={fontType.BC_12}
      color={THEME.accent}
      onPress={() => openTdsPolicy('TDS Calculation')}
      style={styles.link}
    >
      {languagesJson.getValue('tds', 'readMore')}
    </TXLinkText>
  </TXText>
);

const styles = StyleSheet.create({
  footer: { gap: normalize(12) },
  centred: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
