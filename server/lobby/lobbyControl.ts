/*
 * Lobby messages from users fill two maps kept in this closure, while control commands change
 * templates and searches or push frames to a user's open connections. The readLobby handler joins
 * the maps with the current search and socket state. Nothing here removes an entry, so the values
 * outlast a reconnect.
 */
import { encodeLobbyFrame } from '@/protocol/lobbyFrames';
import { MessageType } from '@/protocol/lobbyValues';
import type { LobbyReport } from '../control/contract';
import type { Feature } from '../Feature';

/** The commands by which tests change the lobby and read a user's state in it. */
export const lobbyControl: Feature = ({ control, lobbySocket, searches, sockets, templates }) => {
  // A user who has never sent the message has no entry, so readLobby reports undefined for them,
  // which differs from an explicit false.
  const wantsContestUpdates = new Map<number, boolean>();
  const floatingTilesSeen = new Map<number, number>();
  lobbySocket.on(
    MessageType.CONTEST_COMMS_STATUS,
    (userId, { commsActive }) => void wantsContestUpdates.set(userId, commsActive),
  );
  lobbySocket.on(MessageType.CONTEST_FLOATING_TILE_SEEN, (userId) => {
    floatingTilesSeen.set(userId, (floatingTilesSeen.get(userId) ?? 0) + 1);
  });

  control.on('setTemplate', ({ id, ...change }) => templates.change(id, change));
  control.on('searchSettings', ({ guestMs }) => {
    searches.guestMs = guestMs;
  });
  control.on('pushLobbyFrame', (command) => {
    // Hex bytes go out exactly as given, which allows frames that the encoder would not build;
    // otherwise a missing message is encoded as an empty one.
    const frame =
      'bytes' in command
        ? Buffer.from(command.bytes, 'hex')
        : encodeLobbyFrame(command.type as MessageType, (command.message ?? {}) as Record<string, never>);
    for (const connection of sockets.connections('lobby', command.userId)) connection.send(frame);
  });
  control.on('readLobby', ({ userId }): LobbyReport => {
    const status = searches.statusOf(userId);
    return {
      state: status.state,
      templateId: searches.templateOf(userId)?.id,
      isOnline: sockets.connections('lobby', userId).length > 0,
      commsActive: wantsContestUpdates.get(userId),
      tilesSeen: floatingTilesSeen.get(userId) ?? 0,
    };
  });
};
