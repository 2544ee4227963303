import type { BattleTile } from '@/protocol/lobbyRecords';
import { TAG_TYPE } from '@/src/core/enumerations';
import type { BattleKind } from '../entry/battleKind';
import { isFreeUsedUp } from '../entry/playButtonState';
import type { TagInfo } from './Tag';

type CornerInputs = Pick<
  BattleTile,
  'entryValue' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired' | 'isScheduled' | 'tags'
>;

/** What the upper right corner of a tile shows. */
export type TileCorner =
  /**
   * "search" shows the time left for the player's search, "gathering" that of a pooling contest, and "hours" when a
   * timed table opens or closes.
   */
  | { shows: 'search' | 'gathering' | 'hours' | 'noFreeBattles' | 'nothing' }
  | { shows: 'status'; status: string }
  | { shows: 'tag'; tag: TagInfo };

/** Returns the tag for this corner. If there are several, the last one is used. */
export const tagOf = ({ tags }: Pick<BattleTile, 'tags'>): TagInfo | undefined =>
  tags.findLast(({ type }) => type === TAG_TYPE.TOP_RIGHT);

export function tileCorner(
  battle: CornerInputs,
  { kind, status, isSearching }: { kind: BattleKind; status?: string; isSearching: boolean },
): TileCorner {
  if (kind === 'pooling') return { shows: 'gathering' };
  if (kind === 'instant' && isSearching) return { shows: 'search' };
  if (status) return { shows: 'status', status };
  if (battle.isScheduled) return { shows: 'hours' };
  if (kind === 'instant') return { shows: 'nothing' };
  if (isFreeUsedUp(battle)) return { shows: 'noFreeBattles' };
  const tag = tagOf(battle);
  return tag ? { shows: 'tag', tag } : { shows: 'nothing' };
}
