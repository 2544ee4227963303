import { MessageType } from '@/protocol/lobbyValues';
import type { Template } from '@/server/matchmaking/templateList';
import type { Feature } from '../Feature';
import { tellAll, tellContest, tellSearchers, tellText } from './tellPlayers';
import { contestFor } from './tiles';

const CROWD_EVERY_MS = 4_000;
/** It lies over what the player does, and contests open every few minutes. */
const FLOATING_EVERY_MS = 60 * 60_000;

/** What the lobby line tells because time passes: contests open, fill and close, and tiles show their texts. */
export const contestNews: Feature = (world) => {
  const { clock, line, searches, templates } = world;
  const timers = new Map<string, () => void>();
  /** Once the time has come, the battle may have changed; a newer timer takes the place of the older one. */
  const later = (what: string, { id }: Template, time: number, action: (template: Template) => void) => {
    const name = `${what} ${id}`;
    timers.get(name)?.();
    timers.set(
      name,
      clock.at(time, () => action(templates.find(id) as Template)),
    );
  };

  const floatingSeenAt = new Map<number, number>();
  line.on(MessageType.CONTEST_FLOATING_TILE_SEEN, (userId) => void floatingSeenAt.set(userId, clock.now()));
  const isFloatingDue = (userId: number) => clock.now() - (floatingSeenAt.get(userId) ?? 0) >= FLOATING_EVERY_MS;

  const followGathering = (template: Template) => {
    if (!template.gathering) return;
    const { from, to } = templates.hoursOf(template.gathering, true);
    const change = clock.now() < from ? from : to;
    if (change <= clock.now()) return;
    later('gathering', template, change, (changed) => {
      tellContest(world, changed);
      tellSearchers(world, changed);
      // After the contest itself: the app drops a floating one that cannot show yet.
      if (change === from) {
        const templateId = String(changed.id);
        tellAll(world, changed, MessageType.CONTEST_FLOATING_TILE, (userId) =>
          isFloatingDue(userId) ? { templateId } : undefined,
        );
      }
      followGathering(changed);
    });
  };

  const followCrowd = (template: Template) => {
    if (!template.gathering) return;
    later('crowd', template, clock.now() + CROWD_EVERY_MS, (changed) => {
      for (const userId of searches.usersOn(changed.id)) {
        const { playerCount } = contestFor(world, changed, userId);
        line.tell(userId, MessageType.CONTEST_MATCHMAKING_UPDATE, { playerCount });
      }
      followCrowd(changed);
    });
  };

  const followTexts = (template: Template) => {
    const { news } = template;
    if (!news) return;
    tellText(world, template, news.text, news.seconds);
    later('text', template, clock.now() + news.everyMs, followTexts);
  };

  const follow = (template: Template) => {
    followGathering(template);
    followCrowd(template);
    followTexts(template);
  };
  for (const template of templates.all()) follow(template);
  templates.onChanged((template, before) => {
    // Nobody pays another fee than the one they have joined for.
    if (template.fee !== before.fee) searches.dismissAll(template, 'The entry fee has changed.');
    if (template.isCalledOff) searches.cancel(template, 'This contest was called off.');
    if (template.contest) tellContest(world, template);
    follow(template);
  });
};
