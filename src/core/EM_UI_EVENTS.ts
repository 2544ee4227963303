import type { NETWORK, NETWORK_TOAST, PING_STRENGTH } from '@/src/network/enumerations';

/** The events of the UI event bus. */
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

/** Keep the screen on while a match runs; stop the game's sounds and release it afterwards. */
export const GLOBAL_EM_TYPE = { ACQUIRE_LOCK: 'ACQUIRE_LOCK', RELEASE_LOCK: 'RELEASE_LOCK' } as const;

/** How far the player has got with reinvesting winnings in further games. */
export const REINVEST_STATE = { NOT_SELECTED: 0, CONFIRM_REINVEST: 1, REINVESTED: 2, NOT_REINVESTED: 3 } as const;
export type ReinvestState = (typeof REINVEST_STATE)[keyof typeof REINVEST_STATE];

/** The payload of each event. */
export interface UiEvents {
  START_COUNTDOWN: { startDelay: number };
  GAME_ANIMATION: { cellPosition: number; animationType: string };
  PAWN_HOME: undefined;
  TOOL_TIPS: { type: string; targetTip?: string; targetType?: string };
  /** `msg` is the number of a built-in animation. */
  EMOJIS: { fromPlayerId: number; msg: string; time: number };
  VIBRATE: undefined;
  PAWN_ANIMATION_ENDED: { newCellId: number; oldCellId?: number; pawnId?: string };
  PLUS_POINTS: { playerId: number; dieRoll: number; extra: number };
  TOAST: { type?: string; targetToast?: string };
  VUZUVEZEZI: { type: ReinvestState };
  AUTO_ROLL_ENABLED: undefined;
  NETWORK_TOAST: {
    networkToastType: NETWORK_TOAST;
    targetNetworkToast?: NETWORK_TOAST;
    from?: string;
    p99?: number;
    pingThreshold?: number;
  };
  PING_STRENGTH: { pingStrength: PING_STRENGTH };
  NETINFO: { isReachable: boolean };
  NETWORK: { type: NETWORK; from?: string };
  GLOBAL: { type: keyof typeof GLOBAL_EM_TYPE };
  SCREEN_CHANGE: { screen: string; isGameTable?: boolean };
  /** Includes the ping times if the connection is weak. */
  NETWORK_MODAL: {
    popupVisible: boolean;
    from: 'lobbyOnOpen' | 'lobbyOnClose' | 'lobbyPingPongMetricsCallback';
    pingThreshold?: number;
    p99?: number;
  };
  MATCHMAKING_TOAST: undefined;
}
