import { AwakeClock } from '@/device/awakeTime';

/** Measures one connection's pings. A busy phone, or one that has slept meanwhile, does not make the line slow. */
export class PingTimes {
  private readonly clock = new AwakeClock();
  /** When each open ping went out on the clock, by the time that it carries and its answer repeats. */
  private readonly open = new Map<number, number>();

  sent(epochTime: number) {
    this.open.set(epochTime, this.clock.now());
  }

  /** In ms; undefined for a ping of another connection. */
  roundTrip(epochTime: number): number | undefined {
    const sentAt = this.open.get(epochTime);
    this.open.delete(epochTime);
    return sentAt === undefined ? undefined : this.clock.now() - sentAt;
  }

  stop() {
    this.clock.stop();
  }
}
