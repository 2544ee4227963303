import { StyleSheet, View } from 'react-native';
import { icons } from '@/platform/assets/icons';
import { moreIcons } from '@/platform/assets/moreIcons';
import { normalize } from '@/platform/core/theme/normalize';
import { IconShape } from '@/platform/ui/Icon';

interface StatIconStyle {
  /** The icon's path, as in an SVG. */
  shape: string;
  color: string;
  /** The colour of the disc behind the icon. Without it, a ring is drawn. */
  disc?: string;
}

const GOLD = '#E29400';
const GREY = '#6B6485';
const CROWN = icons['crown-fill'];

const STAT_ICONS = {
  CASHBACK: { shape: moreIcons['seal-percent-fill'], color: GOLD },
  COUPON: { shape: moreIcons['ticket-fill'], color: GREY },
  FOLLOWER: { shape: moreIcons['user-plus-fill'], color: '#FFFFFF', disc: '#7C5CF0' },
  GAMES_PLAYED: { shape: icons['game-controller-fill'], color: '#5B43C9', disc: '#E6DEFF' },
  POWER_WINNINGS: { shape: CROWN, color: '#FFC01E', disc: '#5B43C9' },
  REFERRAL: { shape: moreIcons['users-fill'], color: GREY },
  REWARD: { shape: moreIcons['medal-fill'], color: GREY },
  WINNING: { shape: CROWN, color: GOLD },
  WINNINGS_DISC: { shape: CROWN, color: GOLD, disc: '#FFF0D6' },
} as const satisfies Record<string, StatIconStyle>;

export type StatIconName = keyof typeof STAT_ICONS;

export function StatIcon({ name }: { name: StatIconName }) {
  const { shape, color, disc }: StatIconStyle = STAT_ICONS[name];
  return (
    <View style={[styles.circle, disc ? { backgroundColor: disc } : { borderColor: color, borderWidth: 1 }]}>
      <IconShape shape={shape} size={normalize(16)} color={color} />
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    borderRadius: normalize(14),
    height: normalize(28),
    justifyContent: 'center',
    width: normalize(28),
  },
});
