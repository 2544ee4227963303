export interface DownloadChoices {
  /** What can be ticked: all games, the variants of one, or the sports. */
  of: 'games' | 'variants' | 'sports';
  /** The one game of the variants. */
  gameType?: number;
}
