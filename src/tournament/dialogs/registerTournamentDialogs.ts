import { registerDialogLater } from '@/platform';
import { lobbyDialogs } from '@/src/core/dialogs/lobbyDialogs';
import type { ByeInfo } from './TournamentBye';

declare global {
  interface LobbyDialogs {
    TOURNAMENT_BYE: ByeInfo;
    TOURNAMENT_HOW_TO_PLAY: undefined;
  }
}

registerDialogLater(lobbyDialogs, 'TOURNAMENT_BYE', async () => (await import('./TournamentBye')).TournamentBye);
registerDialogLater(
  lobbyDialogs,
  'TOURNAMENT_HOW_TO_PLAY',
  async () => (await import('./TournamentHowToPlay')).TournamentHowToPlay,
);
