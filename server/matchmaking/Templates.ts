import type { Clock } from '@/server/clock';
import { type Opening, TEMPLATES, type Template } from './templateList';

export interface Hours {
  from: number;
  to: number;
}

type ChangeListener = (template: Template, before: Template) => void;

/** The battles on offer, their opening hours, and the texts that their tiles show for a while. */
export class Templates {
  private readonly startedAt: number;
  private readonly list = new Map<number, Template>(Object.values(TEMPLATES).map((one) => [one.id, one]));
  private readonly texts = new Map<number, { value: string; until: number }>();
  /** Gatherings that started before their regular time. */
  private readonly early = new Map<Opening, Hours>();
  private readonly listeners: ChangeListener[] = [];

  constructor(private readonly clock: Clock) {
    this.startedAt = clock.now();
  }

  all = (): Template[] => [...this.list.values()];

  /** Ids arrive as numbers or as strings. */
  find = (id: unknown): Template | undefined => this.list.get(Number(id));

  change(id: number, change: Partial<Template>): Template {
    const previous = this.list.get(id);
    if (!previous) throw new Error(`No template ${id}`);
    const template = { ...previous, ...change, id };
    this.list.set(id, template);
    for (const listener of this.listeners) listener(template, previous);
    return template;
  }

  onChanged(listener: ChangeListener) {
    this.listeners.push(listener);
  }

  /** During a pause, the first player to join starts the next gathering. */
  gatherNow(template: Template) {
    const { gathering } = template;
    if (!gathering || this.isOpen(this.hoursOf(gathering))) return;
    const from = this.clock.now();
    this.early.set(gathering, { from, to: from + gathering.openMs });
    for (const listener of this.listeners) listener(template, template);
  }

  /** Returns the current opening; during a pause the last one, or the next one if `isNextWanted`. */
  hoursOf(opening: Opening, isNextWanted = false): Hours {
    const early = this.early.get(opening);
    if (early && this.isOpen(early)) return early;
    const { firstMs, openMs, pauseMs } = opening;
    const sinceFirst = this.clock.now() - this.startedAt - firstMs;
    const everyMs = openMs + (pauseMs ?? 0);
    const last = pauseMs === undefined ? 0 : Math.max(0, Math.floor(sinceFirst / everyMs));
    const isPaused = pauseMs !== undefined && sinceFirst - last * everyMs >= openMs;
    const from = this.startedAt + firstMs + (last + (isPaused && isNextWanted ? 1 : 0)) * everyMs;
    return { from, to: from + openMs };
  }

  isOpen = ({ from, to }: Hours) => from <= this.clock.now() && this.clock.now() < to;

  /** 0 seconds removes the text. */
  setText(id: number, value: string, seconds: number) {
    this.texts.set(id, { value, until: this.clock.now() + seconds * 1_000 });
  }

  textOf(id: number): { value: string; displayTime: number } | undefined {
    const { value = '', until = 0 } = this.texts.get(id) ?? {};
    const displayTime = Math.ceil((until - this.clock.now()) / 1_000);
    return displayTime > 0 ? { value, displayTime } : undefined;
  }
}
