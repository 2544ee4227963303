import { COLORS } from './COLORS';

/** Colours by purpose. New code uses these instead of `COLORS`, the palette that most are taken from. */
export const THEME = {
  /** The background of a screen. */
  page: COLORS.BG,
  /** Cards on the page. */
  card: COLORS.playerNameBackground,
  /** Sheets that slide over the page. */
  sheet: COLORS.modalBackGround,
  /** Elements that stand out from a card or sheet, such as a selectable row or a note. */
  raised: COLORS.white17,
  /** Dividers between rows, and the borders of cards. */
  line: COLORS.divider1,
  /** The backdrop that dims and blocks the page below an open dialog. */
  shade: COLORS.modalBackdrop,

  text: COLORS.white,
  /** Text that explains the main text next to it. */
  supportingText: COLORS.white7,
  /** Captions, placeholders and disabled elements. */
  faintText: COLORS.white5,

  /** Links, and selected or focused elements. */
  accent: '#A78BFA',
  success: COLORS.contestGreen,
  danger: COLORS.contestRed,
  /** Hints and warnings. */
  notice: COLORS.yellow14,

  field: COLORS.white18,
  fieldLine: COLORS.white2,

  /** The main button of a view: a gradient from top to bottom. */
  mainAction: ['#01C981', '#009C4D'],
  mainActionDisabled: ['#01C981AA', '#009C4DAA'],
  /** The main button if the player has to add money first. */
  missingMoney: ['#FFEE58', '#F9C921'],

  /** For white surfaces, such as a card of the sign-in or a document. */
  onWhite: {
    card: COLORS.white,
    text: COLORS.black1,
    supportingText: COLORS.textSecondary,
    faintText: COLORS.textTertiary,
    line: COLORS.divider,
    accent: COLORS.purple6,
    success: '#00803E',
    danger: COLORS.red1,
  },
} as const;
