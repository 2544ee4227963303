export interface DownloadChoices {
  /** What the player can choose from: all games, the variants of one game, or the sports. */
  of: 'games' | 'variants' | 'sports';
  /** The game that the variants belong to. */
  gameType?: number;
}
