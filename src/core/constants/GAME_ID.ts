export enum GAME_ID {
  VEVO = 230,
}
