import { MessageType } from '@/protocol/lobbyValues';
import type { Template } from '@/server/matchmaking/templateList';
import type { Feature } from '../Feature';
import { notifyAll, notifyContest, notifySearchers } from './notifyPlayers';
import { contestFor } from './tiles';

const PLAYER_COUNT_INTERVAL_MS = 4_000;
/** Floating tiles announce contests and cover part of the screen, so each player sees at most one an hour. */
const FLOATING_TILE_INTERVAL_MS = 60 * 60_000;

/** Sends the lobby messages that depend on time: contests open, fill up and start. */
export const contestEvents: Feature = (world) => {
  const { clock, lobbySocket, searches, templates } = world;
  const timers = new Map<string, () => void>();
  /** Runs the action at `time`, with the battle as it is then. Replaces the battle's timer for the same purpose. */
  const schedule = (purpose: string, { id }: Template, time: number, action: (template: Template) => void) => {
    const name = `${purpose} ${id}`;
    timers.get(name)?.();
    timers.set(
      name,
      clock.at(time, () => action(templates.find(id) as Template)),
    );
  };

  const floatingSeenAt = new Map<number, number>();
  lobbySocket.on(MessageType.CONTEST_FLOATING_TILE_SEEN, (userId) => void floatingSeenAt.set(userId, clock.now()));
  const maySeeFloatingTile = (userId: number) =>
    clock.now() - (floatingSeenAt.get(userId) ?? 0) >= FLOATING_TILE_INTERVAL_MS;

  const scheduleGathering = (template: Template) => {
    if (!template.gathering) return;
    // The current gathering; during a pause, the next one.
    const { from, to } = templates.hoursOf(template.gathering, { preferNext: true });
    const nextChangeAt = clock.now() < from ? from : to;
    const isLastGatheringOver = nextChangeAt <= clock.now();
    if (isLastGatheringOver) return;
    schedule('gathering', template, nextChangeAt, (changed) => {
      notifyContest(world, changed);
      notifySearchers(world, changed);
      // Sent after the contest itself: the app may drop a floating tile whose contest is not open yet.
      if (nextChangeAt === from) {
        const templateId = String(changed.id);
        notifyAll(world, changed, MessageType.CONTEST_FLOATING_TILE, (userId) =>
          maySeeFloatingTile(userId) ? { templateId } : undefined,
        );
      }
      scheduleGathering(changed);
    });
  };

  const schedulePlayerCount = (template: Template) => {
    if (!template.gathering) return;
    schedule('player count', template, clock.now() + PLAYER_COUNT_INTERVAL_MS, (changed) => {
      for (const userId of searches.usersSearching(changed.id)) {
        const { playerCount } = contestFor(world, changed, userId);
        lobbySocket.send(userId, MessageType.CONTEST_MATCHMAKING_UPDATE, { playerCount });
      }
      schedulePlayerCount(changed);
    });
  };

  const scheduleAll = (template: Template) => {
    scheduleGathering(template);
    schedulePlayerCount(template);
  };
  for (const template of templates.all()) scheduleAll(template);
  templates.onChanged((template, previous) => {
    // Players must not be charged another fee than the one they joined for.
    if (template.fee !== previous.fee) searches.endAllWithoutRetry(template, 'The entry fee has changed.');
    if (template.isCalledOff) searches.endAll(template, 'This contest was called off.');
    if (template.contest) notifyContest(world, template);
    scheduleAll(template);
  });
};
