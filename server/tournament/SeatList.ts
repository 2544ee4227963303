import type { Plan } from './plans';

/** The seats and the waitlist of a tournament. */
export class SeatList {
  /** In the order in which they joined. */
  private seated: number[] = [];
  private waiting: number[] = [];
  /** The server's own players. On the waitlist they come before everyone else. */
  private guests: number;
  private waitingGuests: number;

  constructor(private readonly plan: Pick<Plan, 'seats' | 'waitlistSeats' | 'guests' | 'waitingGuests'>) {
    this.guests = plan.guests;
    this.waitingGuests = plan.waitingGuests ?? 0;
  }

  get users(): readonly number[] {
    return this.seated;
  }

  get waitingUsers(): readonly number[] {
    return this.waiting;
  }

  get counts() {
    const { seats, waitlistSeats = 0 } = this.plan;
    return {
      totalSeats: seats,
      filledSeats: this.seated.length + this.guests,
      waitlistSeats,
      waitlistFilledSeats: this.waiting.length + this.waitingGuests,
    };
  }

  hasSeat = (userId: number) => this.seated.includes(userId);

  has = (userId: number) => this.hasSeat(userId) || this.waiting.includes(userId);

  /** Returns the player's position, from 1; 0 for a player who is not on the waitlist. */
  waitlistNumber(userId: number): number {
    const index = this.waiting.indexOf(userId);
    return index < 0 ? 0 : index + 1 + this.waitingGuests;
  }

  /** Where the next player gets a place; undefined if everything is full. */
  get nextPlace(): 'seat' | 'waitlist' | undefined {
    const { totalSeats, filledSeats, waitlistSeats, waitlistFilledSeats } = this.counts;
    if (filledSeats < totalSeats) return 'seat';
    return waitlistFilledSeats < waitlistSeats ? 'waitlist' : undefined;
  }

  add(userId: number) {
    (this.nextPlace === 'seat' ? this.seated : this.waiting).push(userId);
  }

  /** The first player on the waitlist gets a seat that becomes free. */
  remove(userId: number) {
    const wasSeated = this.hasSeat(userId);
    this.seated = this.seated.filter((one) => one !== userId);
    this.waiting = this.waiting.filter((one) => one !== userId);
    if (!wasSeated) return;
    if (this.waitingGuests > 0) {
      this.waitingGuests -= 1;
      this.guests += 1;
    } else {
      this.seated.push(...this.waiting.splice(0, 1));
    }
  }
}
