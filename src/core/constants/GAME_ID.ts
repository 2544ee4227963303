/** The servers' number for Zave ("VEVO"). */
export enum GAME_ID {
  VEVO = 230,
}
