export enum GAME_ANIMATION_TYPE {
  NONE = 'NONE',
  SAFE_ZONE = 'SAFE_ZONE',
  HOME = 'HOME',
  KILL = 'KILL',
}
