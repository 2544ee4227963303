// The pictures of the lobby, its dialogs, the tournaments and the search for opponents: [drawing, width in pixels], by
// the name of their file in src/images/gamelobby. The width is three times the largest one on screen. `npm run art --
// lobby` writes them.
import { die } from '../board.mjs';
import { gameLogo } from '../gameLogo.mjs';
import { BLUE, duotone, GOLD, GREEN, glyph, LAVENDER, medal, RED, roundButton, VIOLET } from '../glyphs.mjs';
import { appIcon } from '../icon.mjs';
import * as part from '../lobbyParts.mjs';
import { howToPlayPage } from '../pages.mjs';
import { avatar, emoji } from '../pictures.mjs';

/** The colour of icons that are not selected. */
const DIM = '#A79BC4';
const AMBER = ['#FFB84D', '#F07A13'];
const GOLD_RIBBON = ['#FFE27A', '#FFB300', '#A86400'];

const header = {
  app_logo: [gameLogo(), 390],
  app_minimal_icon: [appIcon, 144],
  crown: [emoji('crown'), 96],
  vip_crown: [emoji('crown'), 144],
  exampleProfileImage: [part.profilePlaceholder(VIOLET), 144],
  ham_menu: [roundButton('list-bold', { fill: '#5B2FC4' }), 64],
  hamburger_close: [glyph('x-bold'), 72],
  right_arrow_profile: [glyph('caret-right-bold'), 72],
  right_arrow_curved: [glyph('caret-right-bold', LAVENDER), 64],
  Report: [medal('chart-bar-fill', BLUE), 168],
};

const bottomBar = {
  bottom_home: [glyph('house', DIM), 168],
  expHome: [glyph('house-fill', GOLD), 84],
  bottom_my_games: [glyph('game-controller', DIM), 168],
  expMygame: [glyph('game-controller-fill', GOLD), 84],
  bottom_earn_cash: [glyph('hand-coins', DIM), 84],
  bottom_earn_cash_active: [glyph('hand-coins-fill', GOLD), 84],
  bottom_referral: [glyph('users-three', DIM), 84],
  expReferral: [glyph('users-three-fill', GOLD), 84],
  bottom_my_wallet: [glyph('wallet', DIM), 84],
  expWallet: [glyph('wallet-fill', GOLD), 84],
  freeReferral: [glyph('users-three', DIM), 84],
  freeReferralActive: [glyph('users-three-fill', GOLD), 84],
  expReferralPlaystore: [glyph('users-three-fill', GOLD), 84],
  freeEarn: [glyph('gift', DIM), 84],
  freeEarnActive: [glyph('gift-fill', GOLD), 84],
};

const drawer = Object.fromEntries(
  Object.entries({
    wallet: 'wallet',
    kyc: 'identification-card',
    responsible_gaming: 'shield-check',
    missionsRewards: 'target',
    offer: 'seal-percent',
    refer: 'users-three',
    redeem: 'ticket',
    faq: 'question',
    Chat: 'headset',
    terms_n_conditions: 'file-text',
    rng: 'certificate',
    logout: 'sign-out',
  }).map(([file, icon]) => [file, [duotone(icon), 84]]),
);

const listControls = {
  game_selected: [glyph('dice-five-fill', GOLD), 72],
  game_unselected: [glyph('dice-five', DIM), 72],
  tournamentSelected: [glyph('trophy-fill', GOLD), 72],
  tournamentUnselected: [glyph('trophy', DIM), 72],
  peopleFilled: [glyph('users-fill'), 48],
  filterSelected: [part.tab(true), 312],
  filterUnselected: [part.tab(false), 312],
  sort: [glyph('arrows-down-up-bold'), 48],
  sort_selected: [glyph('check-circle-fill', GREEN), 96],
  sort_unselected: [glyph('circle', DIM), 96],
  howToPlay: [roundButton('question-mark-bold', { fill: '#392656' }), 72],
  scroll: [glyph('arrow-circle-up-fill', LAVENDER), 72],
  tool_tip: [glyph('info-fill', LAVENDER), 72],
  info: [glyph('info-fill', LAVENDER), 60],
};

const tiles = {
  dc_icon: [part.discountCoin(), 120],
  arrow: [glyph('caret-down-bold'), 48],
  Clock: [glyph('clock-fill'), 60],
  lock_purple: [glyph('lock-fill', VIOLET), 60],
  golden_clock: [glyph('clock-fill', GOLD), 60],
  instant_arrow: [glyph('lightning-fill', '#2D0E50'), 48],
  upcoming: [glyph('clock-countdown-fill'), 60],
  'kestrin-text': [part.slantedText('KESTRIN', GOLD, { width: 96, height: 26, size: 20 }), 240],
  purple_focus_half: [part.spotlight, 360],
  instant_match_line: [part.slantedText('INSTANT MATCH', GOLD, { width: 172, height: 26, size: 20 }), 516],
  get_app: [part.actionButton('Get App', 'download-simple-bold'), 288],
  fast: [part.variant('lightning-fill', AMBER), 108],
  classic8m: [part.variant('crown-simple-fill', VIOLET, 8), 108],
  classic10m: [part.variant('crown-simple-fill', BLUE, 10), 108],
  express: [part.variant('rocket-launch-fill', RED), 108],
};

const dialogs = {
  close: [roundButton('x-bold', { fill: '#392656', size: 42 }), 108],
  dc_tick: [medal('check-bold', GREEN), 96],
  dont_ask_active: [glyph('check-square-fill', GREEN), 72],
  dont_ask_inactive: [glyph('square', DIM), 72],
  checked_checkbox: [glyph('check-square-fill', GREEN), 72],
  unchecked_checkbox: [glyph('square', DIM), 72],
  low_cash_rupee: [medal('currency-inr-bold', GOLD), 64],
  low_cash_bonus: [medal('gift-fill', VIOLET), 64],
  low_cash_wallet: [medal('wallet-fill', GREEN), 64],
  low_balance_gst: [part.dialogPicture('rupee-bag', 'exclamation-mark-bold', RED), 210],
  calendar_reminder: [part.dialogPicture('spiral-calendar', 'bell-fill', AMBER), 210],
  cancel_search: [part.dialogPicture('magnifying-glass-tilted-left', 'x-bold', RED), 210],
  rejoin_game: [part.dialogPicture(die(5), 'arrow-clockwise-bold', GREEN), 210],
  exclamation: [medal('exclamation-mark-bold', AMBER), 210],
  sword_shield: [part.swordsAndShield, 420],
  page_scroll_arrow: [roundButton('caret-right-bold', { fill: '#392656' }), 96],
  popup_tip: [glyph('lightbulb-fill', GOLD), 72],
  whatsapp: [medal('chat-circle-dots-fill', GREEN), 96],
  request_instant_line: [part.fadingLine('#F8D149'), 360],
  request_instant_big: [part.dialogPicture('high-voltage', 'users-fill', VIOLET), 300],
  line_star: [part.fadingLine('#F8D149', { height: 20, withStar: true }), 360],
  'play-filled': [glyph('play-circle-fill'), 144],
  stars: [emoji('sparkles'), 120],
  'ftux-modal': [part.emojiNight(), 720],
  freeAppLock: [glyph('lock-simple-fill'), 48],
  crownRewards: [emoji('crown'), 210],
  app_upgrade_ad: [part.cashPrizes(die(6)), 540],
};

const tournaments = {
  help: [glyph('question-fill', LAVENDER), 60],
  calendar: [glyph('calendar-blank-fill', LAVENDER), 60],
  first: [medal('number-one-bold', GOLD), 72],
  first_position: [emoji('1st-place-medal'), 96],
  tournament_cup: [emoji('trophy'), 120],
  tournament_round: [glyph('tree-structure-fill', LAVENDER), 60],
  profile_player: [glyph('user-fill', LAVENDER), 60],
  tick_white: [glyph('check-bold'), 60],
  upcoming_tournaments_icon: [glyph('clock-countdown-fill', LAVENDER), 72],
  bye: [part.dialogPicture('trophy', 'fast-forward-fill', VIOLET), 240],
  back_button: [glyph('arrow-left-bold'), 72],
  tournamentPopup: [emoji('trophy'), 240],
  tournament_trophy: [emoji('trophy'), 144],
  tournament_starttime: [medal('clock-fill', VIOLET), 96],
  'tournament_seats-info': [medal('users-three-fill', BLUE), 96],
  'tournament_prize-pool': [medal('trophy-fill', GOLD), 96],
  'tournament_end-time': [medal('flag-checkered-fill', RED), 96],
  'tournament_buy-in-amount': [medal('currency-inr-bold', GREEN), 96],
};

const search = {
  matchmaking: [part.searchBoard(), 1080],
  ready: [part.joinedPlayer(), 180],
  indian_map: [part.india(), 1200],
  game_tips: [
    part.ribbon('GAME PLAY TIPS', GOLD_RIBBON, { width: 260, height: 48, size: 19, textColor: '#4A1E00' }),
    540,
  ],
  matchmakingTipsIdea: [emoji('light-bulb'), 96],
  player_count: [glyph('users-three-fill', GOLD), 96],
  'bx-play-circle.svgplay': [glyph('play-circle-fill'), 96],
};

const ANIMALS = ['tiger-face', 'lion', 'elephant', 'peacock', 'parrot', 'panda', 'fox', 'owl'];
const profiles = Object.fromEntries(
  ANIMALS.map((animal, index) => [`profileImages/profileIcon${index + 1}`, [avatar(animal, index), 144]]),
);

/** The pages that explain the game. Only the second one differs in the fast variant. */
const lessons = Object.fromEntries(
  [
    'classic/HowToPlay1',
    'classic/HowToPlay2',
    'classic/HowToPlay3',
    'classic/HowToPlay4',
    'classic/HowToPlay5',
    'fast/HowToPlayFast2',
  ].map((page) => [`howToPlay/${page}`, [howToPlayPage(page), 900]]),
);

/** Listed in `lobbyImages`, but shown on no screen. */
const neverShown = [
  ...['howToPlayHelpButton', 'players_lobby_gradient', 'winner_lobby_gradient', 'dc_lobby_players_gradient'],
  ...['dc_lobby_winners_gradient', 'play_for_free_container', 'add_reminder', 'add_reminder_filled', 'bonus'],
  ...['help_dark', 'lock', 'number_of_players', 'game_keyboard', 'players_online', 'reminder_added'],
  ...['time_table_tag', 'vs', 'winner', 'tournament_unselected', 'tournament_selected', 'games_tab'],
  ...['game_tab_selected', 'battle_item_arrow_default', 'battle_item_arrow_selected', 'battle_item_tag'],
  ...['checkbox_green_unselected', 'checkbox_green', 'bx-pause-circle.svgpause', 'add_cash_plus'],
  ...['bottom_home_active', 'bottom_my_games_active', 'bottom_referral_active', 'bottom_my_wallet_active'],
  ...['language', 'tds', 'VevoVideoPoster', 'rupee', 'tournament_blur', 'cash_app_lock', 'location_pointer'],
];

const drawings = {
  ...header,
  ...bottomBar,
  ...drawer,
  ...listControls,
  ...tiles,
  ...dialogs,
  ...tournaments,
  ...search,
  ...profiles,
  ...lessons,
  ...Object.fromEntries(neverShown.map((name) => [name, [part.placeholder, 48]])),
};

/** [drawing, width in pixels, file type] */
export const lobbyPictures = Object.fromEntries(
  Object.entries(drawings).map(([name, [picture, width]]) => [name, [picture, width, 'webp']]),
);
