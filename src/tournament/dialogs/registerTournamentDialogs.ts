import { registerLazyDialog } from '@/platform';
import { lobbyDialogs } from '@/src/core/dialogs/lobbyDialogs';
import type { ByeInfo } from './TournamentBye';

declare global {
  interface LobbyDialogs {
    TOURNAMENT_BYE: ByeInfo;
    TOURNAMENT_HOW_TO_PLAY: undefined;
  }
}

registerLazyDialog(lobbyDialogs, 'TOURNAMENT_BYE', async () => (await import('./TournamentBye')).TournamentBye);
registerLazyDialog(
  lobbyDialogs,
  'TOURNAMENT_HOW_TO_PLAY',
  async () => (await import('./TournamentHowToPlay')).TournamentHowToPlay,
);
