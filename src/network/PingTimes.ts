import { AwakeClock } from '@/device/awakeTime';

/** Measures one connection's pings, without the time during which the phone was busy or asleep. */
export class PingTimes {
  private readonly clock = new AwakeClock();
  /** When each unanswered ping was sent, on `clock`. The keys are the pings' timestamps, which the responses repeat. */
  private readonly sentTimes = new Map<number, number>();

  sent(epochTime: number) {
    this.sentTimes.set(epochTime, this.clock.now());
  }

  /** Returns the round trip in ms, or undefined for a ping of another connection. */
  roundTrip(epochTime: number): number | undefined {
    const sentAt = this.sentTimes.get(epochTime);
    this.sentTimes.delete(epochTime);
    return sentAt === undefined ? undefined : this.clock.now() - sentAt;
  }

  stop() {
    this.clock.stop();
  }
}
