import type { BattleTile } from '@/protocol/lobbyRecords';
import { TAG_TYPE } from '@/src/core/enumerations';
import type { BattleKind } from '../entry/battleKind';
import { isFreeUsedUp } from '../entry/playButtonLook';
import type { TagInfo } from './Tag';

type CornerFacts = Pick<
  BattleTile,
  'entryValue' | 'freeBattlesRemaining' | 'freeBattleGlobalLimitExpired' | 'isScheduled' | 'tags'
>;

/** What the tile's upper right corner tells. */
export type TileCorner =
  /** "search": how long the player's own one lasts. "gathering": of a pooling contest. "hours": of a timed table. */
  | { shows: 'search' | 'gathering' | 'hours' | 'noFreeBattles' | 'nothing' }
  | { shows: 'status'; status: string }
  | { shows: 'tag'; tag: TagInfo };

/** The last one counts. */
export const tagOf = ({ tags }: Pick<BattleTile, 'tags'>): TagInfo | undefined =>
  tags.findLast(({ type }) => type === TAG_TYPE.TOP_RIGHT);

export function tileCorner(
  battle: CornerFacts,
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
