import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { GradientPair } from '@/src/ui/theme/GradientPair';

interface TileColors {
  topRowColors: GradientPair;
  cardColors: GradientPair;
  /** The border, which battles don't have. */
  borderColors?: GradientPair;
  primaryTextColor: string;
}

/** The colours of each kind of tile. */
export const BattleInfoStyles: Record<BATTLE_TYPE, TileColors> = {
  [BATTLE_TYPE.BATTLE]: {
    topRowColors: ['#BC9CD635', '#BC9CD635'],
    cardColors: ['#fff', '#fff'],
    primaryTextColor: COLORS.Black,
  },
  [BATTLE_TYPE.CONTEST]: {
    topRowColors: ['#511C8B', '#2D0E50B3'],
    cardColors: ['#48306C', '#720CAE'],
    borderColors: ['#F8D149', '#F7AE22'],
    primaryTextColor: COLORS.White,
  },
};

/** The top row of a timed table while it is open. */
export const ScheduledLiveTopRowColors: GradientPair = ['#FF5F6914', '#FF5F6914'];
