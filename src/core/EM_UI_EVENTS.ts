import type { NETWORK, NETWORK_TOAST, PING_STRENGTH } from '@/src/network/enumerations';

/** The events of the UI event bus (`uiEventBus.ts`). `UiEvents` below has their payloads. */
export const EM_UI_EVENTS = {
  GAME_TABLE: {
    START_COUNTDOWN: 'START_COUNTDOWN',
    GAME_ANIMATION: 'GAME_ANIMATION',
    PAWN_HOME: 'PAWN_HOME',
    TOOL_TIPS: 'TOOL_TIPS',
    EMOJIS: 'EMOJIS',
    VIBRATE: 'VIBRATE',
    PAWN_ANIMATION_ENDED: 'PAWN_ANIMATION_ENDED',
    PLUS_POINTS: 'PLUS_POINTS',
    TOAST: 'TOAST',
    VUZUVEZEZI: 'VUZUVEZEZI',
    AUTO_ROLL_ENABLED: 'AUTO_ROLL_ENABLED',
    ROLL_TIP_TAPPED: 'ROLL_TIP_TAPPED',
    NETWORK_TOAST: 'NETWORK_TOAST',
    PING_STRENGTH: 'PING_STRENGTH',
  },
  NETINFO: 'NETINFO',
  NETWORK: 'NETWORK',
  GLOBAL: 'GLOBAL',
  SCREEN_CHANGE: 'SCREEN_CHANGE',
  NETWORK_MODAL: 'NETWORK_MODAL',
  MATCHMAKING_TOAST: 'MATCHMAKING_TOAST',
} as const;

/** `ACQUIRE_LOCK` keeps the screen on during a match. `RELEASE_LOCK` ends that, and stops the game's sounds. */
export const GLOBAL_EM_TYPE = { ACQUIRE_LOCK: 'ACQUIRE_LOCK', RELEASE_LOCK: 'RELEASE_LOCK' } as const;

/** The steps of the offer to move a prize into the game balance ("VuzuvEzezi"). */
export const REINVEST_STATE = { NOT_SELECTED: 0, CONFIRM_REINVEST: 1, REINVESTED: 2, NOT_REINVESTED: 3 } as const;
export type ReinvestState = (typeof REINVEST_STATE)[keyof typeof REINVEST_STATE];

/** Each event with its payload. `from` names the part of the app that sent the event, for analytics. */
export interface UiEvents {
  /** The match starts after `startDelay` milliseconds. */
  START_COUNTDOWN: { startDelay: number };
  /** Plays an effect on a cell of the board, for example for a captured pawn. */
  GAME_ANIMATION: { cellPosition: number; animationType: string };
  /** Currently unused. */
  PAWN_HOME: undefined;
  /** The type NONE hides the current tip, or only `targetTip`. `targetType` also ends the highlight of the dice. */
  TOOL_TIPS: { type: string; targetTip?: string; targetType?: string };
  /** An opponent with an older app has sent an emoji. `msg` is the number of a built-in animation. */
  EMOJIS: { fromPlayerId: number; msg: string; time: number };
  /** Currently unused. */
  VIBRATE: undefined;
  PAWN_ANIMATION_ENDED: { newCellId: number; oldCellId?: number; pawnId?: string };
  /** A player has won or lost points: those of the die, and those for captures and pawns that are home. */
  PLUS_POINTS: { playerId: number; dieRoll: number; extra: number };
  /** Shows a message over the board. The type NONE hides the message named by `targetToast`. */
  TOAST: { type?: string; targetToast?: string };
  VUZUVEZEZI: { type: ReinvestState };
  AUTO_ROLL_ENABLED: undefined;
  /** The player has tapped a tip that asks them to roll. */
  ROLL_TIP_TAPPED: undefined;
  /** With `targetNetworkToast`, only replaces that message. `p99` is the measured response time, in ms. */
  NETWORK_TOAST: {
    networkToastType: NETWORK_TOAST;
    targetNetworkToast?: NETWORK_TOAST;
    from?: string;
    p99?: number;
    pingThreshold?: number;
  };
  PING_STRENGTH: { pingStrength: PING_STRENGTH };
  /** The device has gone online or offline. */
  NETINFO: { isReachable: boolean };
  /** The lobby or table socket is stable, has missed a ping, or is disconnected. */
  NETWORK: { type: NETWORK; from?: string };
  GLOBAL: { type: keyof typeof GLOBAL_EM_TYPE };
  SCREEN_CHANGE: { screen: string; isGameTable?: boolean };
  /** The dialog about a bad connection during a search. `p99` and its limit are set if it is slow, not lost. */
  NETWORK_MODAL: {
    popupVisible: boolean;
    from: 'lobbyOnOpen' | 'lobbyOnClose' | 'lobbyPingPongMetricsCallback';
    pingThreshold?: number;
    p99?: number;
  };
  /** The player has tapped a battle while a search is already running: the lobby shows that search. */
  MATCHMAKING_TOAST: undefined;
}
