import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { RippleSurface } from '@/platform/ui/RippleSurface';
import { countText, moneyText } from '../amounts';
import { getDateText } from '../dateRanges';

const text = textsOf('vellionHome');

interface Props {
  name?: string;
  /** Shown below the name, such as the sport of a match. */
  category?: string;
  image?: string;
  followers?: number;
  earning?: number;
  /** Additional earnings from another game, and its name, shown as "You earned 5 from Poker". */
  gameEarning?: number;
  game?: string;
  /** For a match: whether it is settled, and when it ended or starts. */
  match?: { isSettled: boolean; time?: number };
  onPress?: () => void;
  /** Whether the card is at the top of its own details screen. It then has a tinted background. */
  isHead?: boolean;
}

/** Shows an affiliate's earnings from one game, from a variant of a game, or from a match. */
export function GameSettlementCard(props: Props) {
  const { name, category, image, followers, earning, gameEarning, game, match, onPress, isHead } = props;
  const content = (
    <>
      {match && <SettlementInfo {...match} />}
      <View style={styles.row}>
        {image ? <Image source={{ uri: image }} style={styles.picture} /> : null}
        <View style={styles.title}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text} numberOfLines={2}>
            {name}
          </TXText>
          {category ? (
            <TXText type={fontType.BC_10} color={THEME.onWhite.supportingText}>
              {category}
            </TXText>
          ) : null}
        </View>
        <FollowAndEarning title={text('followersPlayed')} value={countText(followers)} />
        <FollowAndEarning title={text('earning')} value={moneyText(earning)} />
        {onPress && <Icon name="caret-right" size={normalize(12)} color={THEME.onWhite.supportingText} />}
      </View>
      {gameEarning ? (
        <View style={styles.strip}>
          <TXText type={fontType.BC_12} color={THEME.onWhite.text}>
            {`${stringFormatting(text('gameEarn'), [gameEarning, game ?? ''])} `}
            {/* Looks like a link, but the whole card is the button. */}
            <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.accent}>
              {text('check')}
            </TXText>
          </TXText>
        </View>
      ) : null}
    </>
  );
  return onPress ? (
    <RippleSurface onPress={onPress} style={styles.card}>
      {content}
    </RippleSurface>
  ) : (
    <View style={[styles.card, isHead && styles.head]}>{content}</View>
  );
}

const SettlementInfo = ({ isSettled, time }: { isSettled: boolean; time?: number }) => (
  <View style={styles.state}>
    <TXText
      type={fontType.BC_10}
      weight={FONTS.semiBold}
      color={isSettled ? THEME.onWhite.success : THEME.onWhite.accent}
    >
      {text(isSettled ? 'settlementClosed' : 'settlementOpen')}
    </TXText>
    <TXText type={fontType.BC_10} color={THEME.onWhite.supportingText}>
      {time === undefined ? '' : `${text(isSettled ? 'ended' : 'start')} ${getDateText(time)}`}
    </TXText>
  </View>
);

const FollowAndEarning = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.figure}>
    <TXText type={fontType.BC_10} color={THEME.onWhite.supportingText} style={styles.figureTitle}>
      {title}
    </TXText>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text}>
      {value}
    </TXText>
  </View>
);

const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(16),
    gap: normalize(8),
    justifyContent: 'center',
    minHeight: normalize(70),
    overflow: 'hidden',
    padding: normalize(12),
  },
  head: { backgroundColor: COLORS.orange1 },
  state: { flexDirection: 'row', flexWrap: 'wrap', gap: normalize(4), justifyContent: 'space-between' },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  picture: { height: normalize(30), width: normalize(30) },
  title: { flex: 1 },
  // Fills the bottom of the card up to its edges. The margins cancel the card's padding.
  strip: {
    backgroundColor: COLORS.purple2,
    margin: normalize(-12),
    marginTop: 0,
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(8),
  },
  // Aligns the values, however long their titles are.
  figure: {
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: normalize(2),
    justifyContent: 'flex-end',
    minWidth: normalize(56),
  },
  figureTitle: { maxWidth: normalize(84), textAlign: 'center' },
});
