/*
 * Renders a card about one reward, with a button for its details and one to close it. The reward
 * comes in as a prop, and closing is left to the parent through onCloseReward, because the card
 * keeps no visibility state. The details button first reports the tap and then opens the activity
 * sheet through ReferralContext. The lower row joins the reward text and the task it was given
 * for.
 */
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { formateDateForReferral } from '@/platform/core/utils/dates';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { TextWithLogo } from '@/platform/ui/TextWithLogo';
import type { LastReward } from '../calls';
import { friendsJourneyOpened, ownJourneyOpened } from '../events';
import { ReferralContext } from '../ReferralContext';
import { FriendPicture } from './FriendPicture';

const text = textsOf('newReferral');

interface Props {
  lastReward: LastReward;
  /**
   * Called on a tap on the cross and nowhere else. The card stays on screen until the parent stops
   * rendering it.
   */
  onCloseReward: () => void;
}

/** Shows the player's latest referral reward at the top of the refer-and-earn screen, until it is closed. */
export function AfterWinningTag({ lastReward, onCloseReward }: Props) {
  // The sheet is opened through the context, so this card has to be rendered below a provider that
  // supplies openActivityModal.
  const { openActivityModal } = useContext(ReferralContext);
  // The messages msg1 and msg2 arrive as finished texts and are shown unchanged, under names that
  // tell what each is used for.
  const { id, self: isOwnJourney, img, display, jndTS: joinedAt = 0, msg1: reward, msg2: task } = lastReward;
  // Shared by both kinds of journey. Only the tracked event differs; the sheet is opened in the
  // same way, by the id of the reward.
  const open = () => {
    // The player's own journey and a friend's journey are separate events. The value 'topcard'
    // tells both of them that the tap came from this card.
    if (isOwnJourney) ownJourneyOpened(lastReward, 'topcard');
    else friendsJourneyOpened(lastReward, 'topcard');
    openActivityModal(id);
  };
  return (
    <View style={styles.tag}>
      <View style={styles.row}>
        <FriendPicture img={img} />
        <View style={styles.names}>
          <TXText type={fontType.BC_13} weight={FONTS.semiBold} numberOfLines={1}>
            {display}
          </TXText>
          <TXText type={fontType.BC_10} color={THEME.supportingText}>
            {`${text('joinedActivityOn')} ${formateDateForReferral(joinedAt)}`}
          </TXText>
        </View>
        <OpacitySurface aria-label="Details" onPress={open} style={styles.details}>
          <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.accent}>
            {'Details '}
          </TXText>
          <Icon name="caret-right" size={normalize(12)} color={THEME.accent} />
        </OpacitySurface>
        <OpacitySurface aria-label="Close" onPress={onCloseReward} style={styles.close}>
          <Icon name="x" size={normalize(14)} color={THEME.supportingText} />
        </OpacitySurface>
      </View>
      <View style={styles.reward}>
        <Icon name="check-circle-fill" size={normalize(16)} color={THEME.success} />
        <TextWithLogo text={reward} type={fontType.BC_12} weight={FONTS.semiBold} logoStyle={styles.coin} />
        <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.task}>
          {task}
        </TXText>
      </View>
    </View>
  );
}

/**
 * Both buttons are at least 48 high, which gives a comfortable touch area around small icons. The
 * name column takes the remaining width, so a long name is cut to one line instead of pushing the
 * buttons out. The negative margin lowers the coin slightly within its line of text.
 */
const styles = StyleSheet.create({
  tag: {
    backgroundColor: THEME.card,
    borderRadius: normalize(16),
    marginHorizontal: normalize(16),
    marginTop: normalize(8),
    paddingBottom: normalize(12),
    paddingLeft: normalize(12),
    paddingTop: normalize(4),
  },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  names: { flex: 1 },
  details: { alignItems: 'center', flexDirection: 'row', minHeight: 48 },
  close: { alignItems: 'center', justifyContent: 'center', minHeight: 48, width: normalize(40) },
  reward: { alignItems: 'center', flexDirection: 'row', gap: normalize(6), paddingRight: normalize(12) },
  task: { flex: 1 },
  coin: { height: normalize(14), marginBottom: -normalize(2), width: normalize(14) },
});
