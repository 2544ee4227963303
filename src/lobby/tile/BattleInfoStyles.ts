import { BATTLE_TYPE } from '@/protocol/lobbyValues';
import { COLORS } from '@/src/ui/theme/COLORS';
import type { GradientPair } from '@/src/ui/theme/GradientPair';

interface TileColors {
  topRowColors: GradientPair;
  cardColors: GradientPair;
  /** Only contests have a border. */
  borderColors?: GradientPair;
  primaryTextColor: string;
}

/** The colours of a battle's tile in the lobby. Contests stand out from other battles. */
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

/** The colours of the top row of a timed table while it is open. */
export const ScheduledLiveTopRowColors: GradientPair = ['#FF5F6914', '#FF5F6914'];
