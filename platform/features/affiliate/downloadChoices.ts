import type { Earning } from './records';

export interface DownloadChoices {
  /** What can be ticked: all games, the variants of one, or the sports. */
  of: 'games' | 'variants' | 'sports';
  list?: Earning[];
  /** The one game of the variants. */
  gameType?: number;
}
