import { COLORS } from './COLORS';
import { DEFAULT_LOBBY_THEME } from './DEFAULT_LOBBY_THEME';

/** Colours of some dialogs of the game table. The table itself uses `gameTable` in `DEFAULT_LOBBY_THEME`. */
export const DEFAULT_GAME_TABLE_THEME = {
  background: '#2F1A63',
  text: DEFAULT_LOBBY_THEME.text,
  popup: { background: '#0B0B0B', border_color: COLORS.White },
  secondary_popup: { background: 'rgba(0, 0, 0, 0.2)', text: COLORS.White, title: '#F8D149' },
  tool_tip: { background: 'rgba(255, 255, 255, 0.9)', text: '#111835' },
  game_timer: { background: 'rgba(11, 8, 49, 0.32)', text_color: COLORS.White },
  endGameScreen: {
    selfRow: { textColor: '#111835', rowBackground: '#FEF6DB' },
    modalText: 'rgba(248, 209, 73, 1)',
    otherRow: { textColor: '#FFFFFF', otherColor: 'rgba(255,255,255,0.5)' },
  },
  bottomUpModal: { bg: '#2A1C42' },
} as const;
