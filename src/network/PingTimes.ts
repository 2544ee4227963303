import { AwakeClock } from '@/device/awakeTime';

/** Measures the pings of one connection. A phone that was busy or asleep doesn't make the connection look slow. */
export class PingTimes {
  private readonly clock = new AwakeClock();
  /** The clock's time when each unanswered ping was sent, by the timestamp that its response repeats. */
  private readonly open = new Map<number, number>();

  sent(epochTime: number) {
    this.open.set(epochTime, this.clock.now());
  }

  /** In ms, or undefined for a ping of another connection. */
  roundTrip(epochTime: number): number | undefined {
    const sentAt = this.open.get(epochTime);
    this.open.delete(epochTime);
    return sentAt === undefined ? undefined : this.clock.now() - sentAt;
  }

  stop() {
    this.clock.stop();
  }
}
