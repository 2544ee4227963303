import { getNativeAssetSource as native } from './getNativeAssetSource';
import { imageTable } from './imageTable';

// `native` images are part of the native app, the others of the JavaScript bundle. Always write the extension of a new
// image: names without one only work for PNG files.

const lifeLost = () => native('life_lost.webp');

/**
 * The table's background and, for each colour that the player may have, the board with this colour at the bottom left.
 */
export const boardImports = {
  tableBackground: native('table_event_bg.webp'),
  redHome: {
    gameBoard: require('./gametable/gameboard/game_board_red.webp') as number,
    life: native('life_red.webp'),
    lifeLost: lifeLost(),
  },
  blueHome: {
    gameBoard: require('./gametable/gameboard/game_board_blue.webp') as number,
    life: native('life_blue.webp'),
    lifeLost: lifeLost(),
  },
  greenHome: {
    gameBoard: require('./gametable/gameboard/game_board_green.webp') as number,
    life: native('life_green.webp'),
    lifeLost: lifeLost(),
  },
  yellowHome: {
    gameBoard: require('./gametable/gameboard/game_board_yellow.webp') as number,
    life: native('life_yellow.webp'),
    lifeLost: lifeLost(),
  },
};

export const pawnImageImports = {
  red: native('pawn_red'),
  blue: native('pawn_blue'),
  green: native('pawn_green'),
  yellow: native('pawn_yellow'),
  /** The trail behind a moving pawn, tinted in its colour when drawn. */
  hopTrail: native('hop_trail'),
};

export const pawnHighlightImage = {
  red: native('highlight_pawn_red'),
  blue: native('highlight_pawn_blue'),
  green: native('highlight_pawn_green'),
  yellow: native('highlight_pawn_yellow'),
};

export const pawnPoints = {
  red: native('pawn_points_red.png'),
  blue: native('pawn_points_blue.png'),
  green: native('pawn_points_green.png'),
  yellow: native('pawn_points_yellow.png'),
  /** While points are shown, replaces the pawns themselves in a cell that several share. */
  star: native('pawn_points_shared.png'),
  /** Currently unused. */
  dummy: native('pawn_points.png'),
};

export const safeZoneImages = { safeZone: native('safe_zone.webp') };

export const pawnPointButton = {
  notSelected: native('points_pawn.webp'),
  selected: native('points_selected.webp'),
};

export const diceImages = imageTable({
  1: require('./gametable/dice_and_pawn/dice_1.webp'),
  2: require('./gametable/dice_and_pawn/dice_2.webp'),
  3: require('./gametable/dice_and_pawn/dice_3.webp'),
  4: require('./gametable/dice_and_pawn/dice_4.webp'),
  5: require('./gametable/dice_and_pawn/dice_5.webp'),
  6: require('./gametable/dice_and_pawn/dice_6.webp'),
});

/** The die before it is rolled. */
export const gameTableCommon = imageTable({ torvex: require('./gametable/dice_and_pawn/dice_torvex.webp') });

export const gameTableTopRowImages = {
  close: require('./gametable/close.webp') as number,
  setting: native('settings.webp'),
  help: require('./gametable/help.webp') as number,
};

export const profileGradient = native('profile_gradient.png');

export const toolTipBackground = {
  large: native('tool_tip_rectangle_large.webp'),
  regular: native('tool_tip_rectangle_regular.png'),
  small: native('tool_tip_rectangle_small.webp'),
};

export const AUTO_ROLL = imageTable({
  ON: require('./gametable/autoRollButton/AutoRollOn.webp'),
  OFF: require('./gametable/autoRollButton/AutoRollOff.webp'),
});

/** Signal bars by latency: LOW shows all of them. */
export const ping = imageTable({
  LOW: require('./gametable/ping/network3.webp'),
  AVERAGE: require('./gametable/ping/network2.webp'),
  HIGH: require('./gametable/ping/network1.webp'),
  RECONN: require('./gametable/ping/network0.webp'),
});

export const network = imageTable({
  NoInternet: require('./gametable/network/NoInternet.webp'),
  WeakInternet: require('./gametable/network/WeakInternet.webp'),
  InternetIsBack: require('./gametable/network/InternetIsBack.webp'),
});

export const TOAST_ICON = imageTable({
  pawn: require('./gametable/toastIconPawn.webp'),
  finalTurn: require('./gametable/finalTurn.png'),
});

/** Currently unused. */
export const finalTurn = TOAST_ICON.finalTurn;

/** Currently unused. */
export const reconnIcon = require('./gametable/reconnIcon.webp') as number;

/** Currently unused. */
export const emojiButton = imageTable({
  inactive: require('./gametable/emoji/emoji_icon.webp'),
  active: require('./gametable/emoji/emoji_icon_pressed.webp'),
});

/** Currently unused. */
export const staticEmoji = imageTable({
  1: require('./gametable/emoji/Laugh.png'),
  2: require('./gametable/emoji/Rage.png'),
  3: require('./gametable/emoji/Cry.png'),
  4: require('./gametable/emoji/Grin.png'),
});

/** Shown beside the texts that introduce the emoji chat. */
export const emojiAssets = imageTable({
  selfMojiFtuxBanner: require('./gametable/emoji/self_moji_ftux_banner.webp'),
  throwableFtuxBanner: require('./gametable/emoji/throwable_ftux_banner.webp'),
});

export const GAME_TABLE_SETTING = {
  CLOSE: native('close.png'),
  VOLUME_ON: native('volume_on.png'),
  VOLUME_OFF: native('volume_off'),
  VIBRATE_ON: native('vibration_on.png'),
  VIBRATE_OFF: native('vibration_off.png'),
  REPORT: native('report_issue.png'),
  SECURITY: {
    ICON: native('security_icon.png'),
    FAIR_PLAY: native('fair_play.png'),
    ISO: native('iso.png'),
    TRUSTED_USER: native('trusted_user.png'),
    INSTANT_WITHDRAWAL: native('instant_withdrawal.png'),
  },
  RNG: { ICON: native('rng_icon.png'), CERTIFICATE: native('rng.webp') },
};

export const gamePlayRulesImages = {
  rulesPage1: native('rules_page_1.webp'),
  rulesPage2: native('rules_page_2.webp'),
  rulesPage3: native('rules_page_3.webp'),
  rulesPage4: native('rules_page_4.webp'),
};

export const endGameImports = imageTable({
  youWonRibbon: require('./gametable/end_game/youWonRibbon.png'),
  tieRibbon: require('./gametable/end_game/tie.png'),
  youLostRibbon: require('./gametable/end_game/youLostRibbon.png'),
  cancelledCross: require('./gametable/end_game/close.png'),
  maskGroup: require('./gametable/end_game/maskGroup.png'),
  closeButton: require('./gametable/end_game/close_button.png'),
  credit: require('./gametable/end_game/credit.png'),
  qualified: require('./gametable/end_game/qualified.png'),
  qualifiesTest: require('./gametable/end_game/qualifiedText.webp'),
  tournamentTick: require('./gametable/end_game/tournament-tick.png'),
});

export const END_GAME_POPUP = imageTable({
  logout: require('./gametable/logout.png'),
  winBattle: require('./gametable/WinStars.png'),
  inactive: require('./gametable/inactive.png'),
});

export const prizeDistribution = imageTable({
  trophy: require('./gametable/trophy.webp'),
  expand: require('./gametable/expand.webp'),
});

export const vuzuvEzezi = require('./gametable/vuzuvEzezi.webp') as number;

export const horizontalLine = require('./gametable/horizontalLine.webp') as number;
