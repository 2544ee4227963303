import { registerDialogLater } from '@/platform';
import { lobbyDialogs } from '@/src/core/dialogs/lobbyDialogs';

declare global {
  interface LobbyDialogs {
    CONTEST_INTRO: { battleId?: string; source: string };
    /** The table's address of the match that still runs. */
    GAME_REJOIN: { battleurl: string };
    CONTEST_CONFIRMATION: { battleId?: string; source: string; isIntro?: boolean };
  }
}

const contestIntro = async () => (await import('./ContestIntro')).ContestIntro;

registerDialogLater(lobbyDialogs, 'CONTEST_INTRO', contestIntro);
// While no contest can be joined, there is nothing to confirm.
registerDialogLater(lobbyDialogs, 'CONTEST_CONFIRMATION', contestIntro);
registerDialogLater(
  lobbyDialogs,
  'GAME_REJOIN',
  async () => (await import('@/src/matchmaking/dialogs/RejoinGame')).RejoinGame,
);
