import { COLORS } from './COLORS';

/** Colours by the job that they do. Screens take these; `COLORS` is the paint that they are mixed from. */
export const THEME = {
  /** Behind everything. */
  page: COLORS.BG,
  /** What lies on the page. */
  card: COLORS.playerNameBackground,
  /** What slides over the page. */
  sheet: COLORS.modalBackGround,
  /** What stands out from a card or sheet: a row that can be chosen, a note. */
  raised: COLORS.white17,
  /** Between rows, and round cards. */
  line: COLORS.divider1,
  /** Lies over a page that takes no touches while something is open above it. */
  shade: COLORS.modalBackdrop,

  text: COLORS.white,
  /** Explains the text that it stands by. */
  supportingText: COLORS.white7,
  /** Captions, placeholders, and what cannot be used now. */
  faintText: COLORS.white5,

  /** Links, and what is chosen or has the focus. */
  accent: '#A78BFA',
  success: COLORS.contestGreen,
  danger: COLORS.contestRed,
  notice: COLORS.yellow14,

  field: COLORS.white18,
  fieldLine: COLORS.white2,

  /** The one thing that a view is for; from top to bottom. */
  mainAction: ['#01C981', '#009C4D'],
  mainActionDisabled: ['#01C981AA', '#009C4DAA'],
  /** The same where money has to come first. */
  missingMoney: ['#FFEE58', '#F9C921'],

  /** For what is white: a card of the sign-in, a document. */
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
