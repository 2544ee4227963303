/** What an affiliate can choose in the download dialog, besides the period. */
export interface DownloadChoices {
  /** Whether the report can be limited to some games, to some variants of one game, or to some sports. */
  filterBy: 'games' | 'variants' | 'sports';
  /** The game that the variants belong to. */
  gameType?: number;
}
