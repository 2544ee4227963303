import { encodeLobbyFrame } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import type { LobbyReport } from '../control/contract';
import type { Feature } from '../Feature';

/** The control commands for the lobby, and the state that they report to tests. */
export const lobbyControl: Feature = ({ control, lobbySocket, searches, sockets, templates }) => {
  const comms = new Map<number, boolean>();
  const tilesSeen = new Map<number, number>();
  lobbySocket.on(MessageType.CONTEST_COMMS_STATUS, (userId, { commsActive }) => void comms.set(userId, commsActive));
  lobbySocket.on(MessageType.CONTEST_FLOATING_TILE_SEEN, (userId) => {
    tilesSeen.set(userId, (tilesSeen.get(userId) ?? 0) + 1);
  });

  control.on('setTemplate', ({ id, ...change }) => templates.change(id, change));
  control.on('searchSettings', ({ guestMs }) => {
    searches.guestMs = guestMs;
  });
  control.on('pushLobbyFrame', (push) => {
    const frame =
      'bytes' in push
        ? Buffer.from(push.bytes, 'hex')
        : encodeLobbyFrame(push.type as MessageType, (push.message ?? {}) as Record<string, never>);
    for (const connection of sockets.connections('lobby', push.userId)) connection.send(frame);
  });
  control.on('readLobby', ({ userId }): LobbyReport => {
    const status = searches.statusOf(userId);
    return {
      state: status.state,
      templateId: searches.templateOf(userId)?.id,
      isOnline: sockets.connections('lobby', userId).length > 0,
      commsActive: comms.get(userId),
      tilesSeen: tilesSeen.get(userId) ?? 0,
    };
  });
};
