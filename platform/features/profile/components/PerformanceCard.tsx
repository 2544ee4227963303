/*
 * Shows one performance entry as a card with a title row and a row of figures. Optional fields of
 * the entry add a tooltip, a count of unclaimed rewards and a call to action. The card can be
 * pressed only if the entry names a screen that this app has; the press then goes to
 * `openPerformance` with the whole entry.
 */
import { StyleSheet, View } from 'react-native';
import { hasScreen } from '@/platform/core/navigation';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { InfoTooltip } from '@/platform/ui/InfoTooltip';
import { RippleSurface } from '@/platform/ui/RippleSurface';
import { openPerformance, type PerformanceEntry } from '../performance';
import { TwoLineInfo } from './TwoLineInfo';

/** A card in the profile with the totals of something other than a game, such as missions or referrals. */
export function PerformanceCard({ entry }: { entry: PerformanceEntry }) {
  const { type, stats, cta, info, unclaimed = 0, screen } = entry;
  // This card has a dark background, so its title and figures need light colours. The flag must
  // reach all three: the title, `TwoLineInfo` and the card's style.
  const isDark = type === 'Vellion';
  // The call to action needs the same screen check as the press handler below, so it never appears
  // on a card that doesn't react. The reverse is possible: an entry with a screen but no `cta` can
  // be pressed without showing a hint.
  const content = (
    <>
      <View style={styles.top}>
        <View style={styles.title}>
          <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={isDark ? THEME.text : THEME.onWhite.text}>
            {type}
          </TXText>
          {info && <InfoTooltip info={info} />}
          {unclaimed > 0 && <Unclaimed count={unclaimed} />}
        </View>
        {cta && screen && hasScreen(screen) && (
          <>
            <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.success}>
              {cta}
            </TXText>
            <Icon name="caret-right" size={normalize(12)} color={THEME.onWhite.success} />
          </>
        )}
      </View>
      <View style={styles.stats}>
        {stats.map(({ title, value, type: icon }) => (
          <TwoLineInfo key={title} title={value} label={title} type={icon} isLight={isDark} />
        ))}
      </View>
    </>
  );
  // React Native ignores the `false` that the array holds for other types. For the dark card, the
  // later style replaces the white background.
  const cardStyle = [styles.card, isDark && styles.dark];
  return screen && hasScreen(screen) ? (
    <RippleSurface onPress={() => openPerformance(entry)} style={cardStyle}>
      {content}
    </RippleSurface>
  ) : (
    <View style={cardStyle}>{content}</View>
  );
}

/**
 * The number in a badge, followed by its label. The parent renders it only for counts above 0.
 */
const Unclaimed = ({ count }: { count: number }) => (
  <>
    <View style={styles.badge}>
      <TXText type={fontType.BC_10} weight={FONTS.semiBold}>
        {count}
      </TXText>
    </View>
    <TXText type={fontType.BC_10} color={THEME.onWhite.danger} style={styles.unclaimed}>
      {languagesJson.getValue('profileNew', 'unclaimedRewards')}
    </TXText>
  </>
);

/**
 * `title` takes the free width and so pushes the call to action to the right edge, while
 * `unclaimed` may shrink to let its label wrap. The badge's radius of 9 is half of its height of
 * 18: one digit gives a circle, and a longer number widens it into a pill.
 */
const styles = StyleSheet.create({
  card: {
    backgroundColor: THEME.onWhite.card,
    borderRadius: normalize(16),
    gap: normalize(12),
    padding: normalize(16),
  },
  dark: { backgroundColor: COLORS.vellion_bg },
  top: { alignItems: 'center', flexDirection: 'row', gap: normalize(4) },
  title: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: normalize(6) },
  badge: {
    alignItems: 'center',
    backgroundColor: THEME.onWhite.danger,
    borderRadius: normalize(9),
    height: normalize(18),
    justifyContent: 'center',
    minWidth: normalize(18),
  },
  unclaimed: { flexShrink: 1 },
  stats: { flexDirection: 'row', gap: normalize(12), justifyContent: 'space-between' },
});
