import { useContext } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { formateDateForReferral } from '@/platform/core/utils/dates';
import { isFreeApp } from '@/platform/core/utils/editions';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import type { JoinedFriend } from '../calls';
import { friendsJourneyOpened } from '../events';
import { ReferralContext } from '../ReferralContext';
import { FriendPicture } from './FriendPicture';

const text = textsOf('newReferral');

/** Lists invited friends who joined recently, side by side. A tap shows the friend's referral journey. */
export function JoinedFriendList({ onViewAll }: { onViewAll?: () => void }) {
  const { recentlyJoined, openActivityModal } = useContext(ReferralContext);
  const { width } = useWindowDimensions();
  if (recentlyJoined.length === 0) return null;
  // The free edition has no referral journeys.
  const hasJourneys = !isFreeApp();
  const isOnlyFriend = recentlyJoined.length === 1;
  // With several cards, the edge of the next one is visible, to show that the list scrolls.
  const cardWidth = isOnlyFriend ? width - normalize(32) : (width * 2) / 3;
  const open = (friend: JoinedFriend) => {
    friendsJourneyOpened(friend, 'referFriends');
    openActivityModal(friend.id);
  };
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold} style={styles.title}>
          {text('recentlyJoined')}
        </TXText>
        {!isOnlyFriend && onViewAll && (
          <OpacitySurface onPress={onViewAll} style={styles.viewAll}>
            <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.accent}>
              {text('viewAll')}
            </TXText>
          </OpacitySurface>
        )}
      </View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.cards}
        style={styles.strip}
      >
        {recentlyJoined.map((friend, index) => (
          <OpacitySurface
            key={friend.id ?? index}
            disabled={!hasJourneys}
            onPress={() => open(friend)}
            style={[styles.card, { width: cardWidth }]}
          >
            <FriendPicture img={friend.img} />
            <View style={styles.title}>
              <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={THEME.onWhite.text} numberOfLines={1}>
                {friend.display}
              </TXText>
              <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText}>
                {stringFormatting(text('joinedOn'), [formateDateForReferral(friend.jndTS ?? 0)])}
              </TXText>
            </View>
            {hasJourneys && <Icon name="caret-right" size={normalize(16)} color={THEME.onWhite.faintText} />}
          </OpacitySurface>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: normalize(4) },
  heading: { alignItems: 'center', flexDirection: 'row' },
  title: { flex: 1 },
  viewAll: { justifyContent: 'center', minHeight: 48, paddingLeft: normalize(16) },
  strip: { flexGrow: 0, marginHorizontal: -normalize(16) },
  cards: { gap: normalize(16), paddingHorizontal: normalize(16) },
  card: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(10),
    minHeight: normalize(56),
    paddingHorizontal: normalize(12),
  },
});
