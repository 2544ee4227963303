import { THEME } from '@/platform';
import { COLORS } from './COLORS';

const text = {
  primary: COLORS.White,
  desc: COLORS.White,
  play_button: COLORS.White,
  white: COLORS.White,
  secondary: 'rgba(255, 255, 255, 0.5)',
  success: '#ffffff',
} as const;

const dcCardTheme = ['rgba(133, 19, 186, 1)', 'rgba(72, 48, 108, 1)'] as const;

/** Colours of the lobby, the search and the table, by where they appear. A pair is a gradient; some are unused. */
export const DEFAULT_LOBBY_THEME = {
  modal: { bg: '#1B2541', cancelSearchBg: '#170C29', borderStroke12: 'rgba(255, 255, 255, 0.12)' },
  lobby: {
    cash_game: {
      battle_tile: {
        dcCardTheme,
        freeBattleExpiredTheme: ['#2D0E50', '#511C8B50'],
        free: {},
        timed: {
          info: COLORS.Night80,
          tag: COLORS.Night100,
          battle_name: COLORS.White,
          reminder: COLORS.White,
          reminder_set: COLORS.Night80,
          starts_in: COLORS.Night80,
          ends_in: COLORS.Night80,
          starts_in_timer: COLORS.Night100,
        },
      },
      default: {
        dcCardTheme,
        addCashText: '#2C223C',
        addCashGradient: ['rgba(255, 236, 168, 1)', 'rgba(237, 209, 109, 1)'],
        addCashButtonGradient: ['#4EAA31', '#28760B'],
        label: COLORS.Night60,
        value: COLORS.Night100,
        button_value: COLORS.White,
        button_label: COLORS.White6,
        live_text: COLORS.White,
        live_bg: COLORS.Red2,
        ends_in_timer: COLORS.Red2,
        button_grad: THEME.mainAction,
        nudgeBlockGradient: ['rgba(55, 36, 84, 0.6)', 'rgba(36, 20, 60, 0.6)'],
        free_button_grad: [COLORS.Purple, COLORS.Purple],
        reminder_button: COLORS.Purple,
        bonus_view: '#F0F2F6',
        scheduled_starts_in: '#F5ECFF',
        scheduled_live: '#FFECEE',
        sort_button_selected: '#FFF',
        sort_button: '#43127D',
        sort_button_border: '#534B61',
        htpScrollButton: '#392656',
        htpScrollButtonBorder: '#48306C',
      },
      battle_detail: { starts_in: COLORS.White, ends_in: COLORS.White, starts_in_timer: COLORS.White },
    },
    tournament: {
      battle_tile: {},
      default: {
        ends_in_timer: COLORS.Red2,
        value: COLORS.White,
        reg: COLORS.White5,
        label: 'rgba(255, 255, 255, 0.5)',
        closed: 'rgba(255, 97, 97, 1)',
        battle_date: 'rgba(229, 163, 255, 1)',
        won_text: COLORS.Night100,
      },
      bttle_detail: { withdraw_bg: COLORS.White, withdraw_text: COLORS.Night100 },
      guranteed_text: 'rgba(255, 255, 255, 0.30)',
    },
    linear_gradient: ['#170C29', '#170C29'],
    lobby_gradient: ['#170C29', '#3A124F'],
    main_lobby_background: '#170C29',
    background: '#2C223C',
    selection_border: '#FFFFFF',
    battle_tag_gradient: ['#4C8EF1', '#5AB3F4'],
    lobby_background: '#3F4042',
    variant_selector_toggle: '#F9C921',
  },
  buttons: {
    grad_green: THEME.mainAction,
    grad_purple: ['#511C8B', '#2D0E50'],
    grad_yellow: ['#FFEE58', '#F9C921'],
    grad_grey: ['#D6D9E1', 'rgba(231, 232, 235, 0)'],
    white: [COLORS.White, COLORS.White],
    black: ['rgba(0,0,0,0.16)', 'rgba(0,0,0,0.16)'],
    opaque: [COLORS.White1, COLORS.White1],
  },
  text,
  tabs: { title: COLORS.White, desc: COLORS.White8 },
  match_making: { background: '#170C29', desc: COLORS.White5, title: COLORS.White, tips_title: '#C1A4EC' },
  gameTable: {
    background: '#170C29',
    text,
    popup: { background: '#111835', border_color: COLORS.White },
    secondary_popup: { background: 'rgba(0, 0, 0, 0.2)', text: COLORS.White, title: '#F8D149' },
    tool_tip: { background: 'rgba(255, 255, 255, 0.9)', text: '#111835' },
    game_timer: {
      background: COLORS.Black,
      text_color: COLORS.White,
      extra_time: '#FF6E41',
      red_timer: '#D7212E',
    },
    /** The ring around the die that shows the time left. A second colour is for the last seconds. */
    countdown_timer: {
      colors: {
        progress: ['rgba(0, 154, 75, 1)', '#FF3939'],
        shadow: ['rgba(0, 154, 75, 0.5)', 'rgba(215,33,46, 0.5)'],
      },
      default: '#00A32E',
      count_down: '#A20A00',
      extra_time: { progress: ['#FF6E41'], shadow: ['rgba(255, 110, 65, 0.5)'] },
    },
  },
  endGame: { background: '#170C29' },
} as const;
