// The pictures of the game table, by the name of their file: [drawing, width in pixels]. `npm run art -- table` writes
// them.
import { board, die, ORDER, pawn } from '../board.mjs';
import { BLUE, duotone, GOLD, GREEN, GREY, glyph, medal, RED, roundButton, VIOLET } from '../glyphs.mjs';
import { dialogPicture, fadingLine, placeholder, ribbon } from '../lobbyParts.mjs';
import { rulesPages } from '../pages.mjs';
import { emoji } from '../pictures.mjs';
import * as part from '../tableParts.mjs';
import { CANNON } from '../throwables.mjs';

/** Moves the file type from the names into the rows: [drawing, width, type]. */
const withTypes = (drawings) =>
  Object.fromEntries(
    Object.entries(drawings).map(([file, [picture, width]]) => {
      const [, name, type] = file.match(/^(.+)\.(webp|png)$/);
      return [name, [picture, width, type]];
    }),
  );
const each = (names, entry) => Object.fromEntries(names.map(entry));
const INDIGO = '#2A1C6E';

/** Written to public/native. On phones, the native app contains them, and the game asks for them by these names. */
export const nativePictures = withTypes({
  'table_event_bg.webp': [part.tableBackground(), 824],
  ...each(ORDER, (color) => [`life_${color}.webp`, [part.life(color), 64]]),
  'life_lost.webp': [part.lifeLost, 64],
  ...each(ORDER, (color) => [`pawn_${color}.png`, [pawn(color), 144]]),
  ...each(ORDER, (color) => [`highlight_pawn_${color}.png`, [part.highlight(color), 96]]),
  ...each(ORDER, (color) => [`pawn_points_${color}.png`, [part.pointsBubble(color), 120]]),
  'pawn_points.png': [part.pointsBubble(), 120],
  'pawn_points_shared.png': [part.sharedStar(), 96],
  'hop_trail.png': [part.hopTrail, 48],
  'safe_zone.webp': [part.safeZone(), 192],
  'points_pawn.webp': [part.pointsButton(false), 144],
  'points_selected.webp': [part.pointsButton(true), 144],
  'profile_gradient.png': [part.turnGlow, 200],
  'tool_tip_rectangle_small.webp': [part.toolTip(112, 48), 336],
  'tool_tip_rectangle_regular.png': [part.toolTip(256, 46), 768],
  'tool_tip_rectangle_large.webp': [part.toolTip(216, 62, 0.3), 648],
  'settings.webp': [roundButton('gear-six-fill'), 108],
  'close.png': [glyph('x-bold'), 72],
  'volume_on.png': [duotone('speaker-high'), 84],
  'volume_off.png': [duotone('speaker-slash', '#fff', GREY[1]), 84],
  'vibration_on.png': [duotone('vibrate'), 84],
  'vibration_off.png': [duotone('device-mobile-slash', '#fff', GREY[1]), 84],
  'report_issue.png': [duotone('warning-circle'), 84],
  'security_icon.png': [duotone('shield-check'), 84],
  'rng_icon.png': [duotone('certificate'), 84],
  'fair_play.png': [medal('scales-fill', GREEN), 144],
  'iso.png': [medal('seal-check-fill', BLUE), 144],
  'trusted_user.png': [medal('users-three-fill', VIOLET), 144],
  'instant_withdrawal.png': [medal('lightning-fill', GOLD), 144],
  'rng.webp': [part.randomnessCertificate(), 885],
  ...each(rulesPages, (page, index) => [`rules_page_${index + 1}.webp`, [page, 1020]]),
});

const endOfGame = {
  'end_game/youWonRibbon.png': [ribbon('YOU WON', ['#FFE27A', '#FFB300', '#A86400'], { textColor: '#4A1E00' }), 720],
  'end_game/tie.png': [ribbon('IT’S A TIE', ['#74ADFF', '#2F6FEF', '#12327E']), 720],
  'end_game/youLostRibbon.png': [ribbon('YOU LOST', ['#9B8DC4', '#6B5B9A', '#35275C']), 720],
  'end_game/close.png': [medal('x-bold', RED), 240],
  'end_game/maskGroup.png': [part.resultLight(), 720],
  'end_game/close_button.png': [roundButton('x-bold', { size: 42 }), 108],
  'end_game/credit.png': [medal('currency-inr-bold', GOLD), 60],
  'end_game/qualified.png': [part.stamp('QUALIFIED'), 210],
  'end_game/qualifiedText.webp': [part.badge('QUALIFIED'), 270],
  'end_game/tournament-tick.png': [medal('check-bold', GREEN), 96],
};

/** Bundled with the app, in src/images/gametable. */
export const tablePictures = withTypes({
  ...each(ORDER, (color) => [`gameboard/game_board_${color}.webp`, [board(color), 1080]]),
  ...each([1, 2, 3, 4, 5, 6], (face) => [`dice_and_pawn/dice_${face}.webp`, [die(face), 128]]),
  'dice_and_pawn/dice_torvex.webp': [part.markedDie(), 128],
  'close.webp': [roundButton('x-bold', { size: 42 }), 108],
  'help.webp': [roundButton('question-mark-bold'), 108],
  'autoRollButton/AutoRollOn.webp': [part.autoRoll(true), 192],
  'autoRollButton/AutoRollOff.webp': [part.autoRoll(false), 192],
  ...each([0, 1, 2, 3], (bars) => [`ping/network${bars}.webp`, [part.signalBars(bars), 96]]),
  'network/NoInternet.webp': [duotone('wifi-slash', '#fff', RED[1]), 210],
  'network/WeakInternet.webp': [duotone('wifi-low', '#fff', GOLD[1]), 210],
  'network/InternetIsBack.webp': [duotone('wifi-high', '#fff', GREEN[0]), 210],
  'toastIconPawn.webp': [part.pawnShape(INDIGO), 58],
  'finalTurn.png': [glyph('flag-checkered-fill', INDIGO), 64],
  'trophy.webp': [emoji('trophy'), 96],
  'expand.webp': [glyph('caret-down-bold'), 64],
  'logout.png': [dialogPicture('door', 'arrow-right-bold', RED), 210],
  'WinStars.png': [part.threeStars(), 300],
  'inactive.png': [dialogPicture('alarm-clock', 'x-bold', RED), 210],
  'vuzuvEzezi.webp': [ribbon('VUZUV EZEZI', ['#A974FF', '#6D2AB6', '#2D0E50'], { size: 27 }), 600],
  'horizontalLine.webp': [fadingLine('#F8D149', { width: 328 }), 656],
  ...endOfGame,
  // Listed in `tableImages.ts`, but shown on no screen.
  ...each(['reconnIcon.webp', 'emoji/emoji_icon.webp', 'emoji/emoji_icon_pressed.webp'], (file) => [
    file,
    [placeholder, 48],
  ]),
  ...each(
    Object.entries({
      Laugh: 'face-with-tears-of-joy',
      Rage: 'enraged-face',
      Cry: 'loudly-crying-face',
      Grin: 'grinning-face',
    }),
    ([file, name]) => [`emoji/${file}.png`, [emoji(name), 48]],
  ),
  'emoji/self_moji_ftux_banner.webp': [emoji('star-struck'), 126],
  'emoji/throwable_ftux_banner.webp': [CANNON, 126],
});
