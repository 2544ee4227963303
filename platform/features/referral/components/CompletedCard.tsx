/*
 * Draws one finished journey as a bordered card with the person on the left and the outcome on the
 * right. Two independent facts shape it: whether the journey is the player's own, which adds a
 * label and the inviter's name, and whether it was earned, which sets the icon and colours. The
 * texts for the reward and the completed tasks are taken from the record as they are.
 */
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { formateDateForReferral } from '@/platform/core/utils/dates';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import type { FinishedActivity } from '../calls';
import { checkIfEarned } from '../referralStatus';
import { FriendPicture } from './FriendPicture';

const text = textsOf('newReferral');
const referText = textsOf('referAndEarn');

/** A referral journey that has ended, on the earnings tab: whose it was, and what the player earned or missed. */
export function CompletedCard({ data }: { data: FinishedActivity }) {
  // Without a display name or inviter, empty strings are used, so the templates below never print
  // the word "undefined".
  const { self: isOwnJourney, img, display = '', refBy: inviter = '', jndTS: joinedAt = 0 } = data;
  // Unlike the fields above, these have no defaults and are passed on as they come.
  const { sts: status, msg1: reward, msg2: completedTasks } = data;
  // One flag drives the icon, its colour and the reward's text colour together, so they cannot
  // contradict each other. An earned reward keeps the normal text colour; otherwise the text turns
  // to the danger colour along with the icon.
  const isEarned = checkIfEarned(status);
  // For an own journey the word for "you" and the name are joined without a space, so any
  // separator has to be part of the translated text.
  return (
    <View style={styles.card}>
      {isOwnJourney && (
        <TXText type={fontType.BC_10} weight={FONTS.medium} color={THEME.accent}>
          {text('myActivity')}
        </TXText>
      )}
      <View style={styles.row}>
        <FriendPicture img={img} />
        <View style={styles.names}>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold} numberOfLines={1}>
            {isOwnJourney ? `${referText('you')}${display}` : display}
          </TXText>
          {isOwnJourney && (
            <TXText type={fontType.BC_12} color={THEME.supportingText}>
              {stringFormatting(referText('referredBy'), [inviter])}
            </TXText>
          )}
          <TXText type={fontType.BC_12} color={THEME.supportingText}>
            {`${text('joinedActivityOn')} ${formateDateForReferral(joinedAt)}`}
          </TXText>
        </View>
        <View style={styles.result}>
          <View style={styles.resultLine}>
            <Icon
              name={isEarned ? 'check-circle-fill' : 'x-circle-fill'}
              size={normalize(16)}
              color={isEarned ? THEME.success : THEME.danger}
            />
            <TextWithLogo
              text={reward}
              type={fontType.BC_12}
              weight={FONTS.semiBold}
              textColor={isEarned ? THEME.text : THEME.danger}
              logoStyle={styles.coin}
            />
          </View>
          <TXText type={fontType.BC_10} color={THEME.supportingText}>
            {completedTasks}
          </TXText>
        </View>
      </View>
    </View>
  );
}

/**
 * The outcome takes at most half of the row, and the names fill what is left. A long reward text
 * therefore cannot squeeze the name out.
 */
const styles = StyleSheet.create({
  card: {
    borderColor: THEME.fieldLine,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(4),
    padding: normalize(12),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  names: { flex: 1 },
  result: { alignItems: 'flex-end', maxWidth: '50%' },
  resultLine: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  coin: { height: normalize(14), marginBottom: -normalize(2), width: normalize(14) },
});
