import type { Clock } from '@/server/clock';
import { type Schedule, TEMPLATES, type Template } from './templateList';

/** A period in which a battle is open. */
export interface Hours {
  from: number;
  to: number;
}

type ChangeListener = (template: Template, previous: Template) => void;

/** The battles on offer (each is a template), their opening hours, and the texts that their tiles show for a while. */
export class Templates {
  private readonly startedAt: number;
  private readonly byId = new Map<number, Template>(
    Object.values(TEMPLATES).map((template) => [template.id, template]),
  );
  private readonly tileTexts = new Map<number, { value: string; until: number }>();
  /** The hours of gatherings that have opened before their regular time. */
  private readonly earlyHours = new Map<Schedule, Hours>();
  private readonly listeners: ChangeListener[] = [];

  constructor(private readonly clock: Clock) {
    this.startedAt = clock.now();
  }

  all = (): Template[] => [...this.byId.values()];

  /** Requests contain the id as a number or as a string. */
  find = (id: unknown): Template | undefined => this.byId.get(Number(id));

  /** Changes a battle while the server is running. Only tests do this. */
  change(id: number, change: Partial<Template>): Template {
    const previous = this.byId.get(id);
    if (!previous) throw new Error(`No template ${id}`);
    const template = { ...previous, ...change, id };
    this.byId.set(id, template);
    for (const listener of this.listeners) listener(template, previous);
    return template;
  }

  /** Adds a listener that is called when a battle has changed, or when its gathering has opened early. */
  onChanged(listener: ChangeListener) {
    this.listeners.push(listener);
  }

  /** Opens a contest early if a player joins during the pause between two gatherings. */
  openGatheringIfPaused(template: Template) {
    const { gathering } = template;
    if (!gathering || this.isOpen(this.hoursOf(gathering))) return;
    const from = this.clock.now();
    this.earlyHours.set(gathering, { from, to: from + gathering.openMs });
    for (const listener of this.listeners) listener(template, template);
  }

  /** Returns the current hours; during a pause those before it, or with `preferNext` those after it. */
  hoursOf(schedule: Schedule, { preferNext = false } = {}): Hours {
    const earlyHours = this.earlyHours.get(schedule);
    if (earlyHours && this.isOpen(earlyHours)) return earlyHours;
    const { firstMs, openMs, pauseMs } = schedule;
    const sinceFirst = this.clock.now() - this.startedAt - firstMs;
    const cycleMs = openMs + (pauseMs ?? 0);
    const cycle = pauseMs === undefined ? 0 : Math.max(0, Math.floor(sinceFirst / cycleMs));
    const isPaused = pauseMs !== undefined && sinceFirst - cycle * cycleMs >= openMs;
    const from = this.startedAt + firstMs + (isPaused && preferNext ? cycle + 1 : cycle) * cycleMs;
    return { from, to: from + openMs };
  }

  isOpen = ({ from, to }: Hours) => from <= this.clock.now() && this.clock.now() < to;

  /** Shows a text on the battle's tile for this time. 0 seconds removes it. */
  setText(id: number, value: string, seconds: number) {
    this.tileTexts.set(id, { value, until: this.clock.now() + seconds * 1_000 });
  }

  textOf(id: number): { value: string; displayTime: number } | undefined {
    const { value = '', until = 0 } = this.tileTexts.get(id) ?? {};
    const displayTime = Math.ceil((until - this.clock.now()) / 1_000);
    return displayTime > 0 ? { value, displayTime } : undefined;
  }
}
