import type { Plan } from './plans';

/** Who has a seat in a tournament, and who is on its waitlist: users by id, while guests are only counted. */
export class SeatList {
  /** User ids, in the order in which they joined. */
  private seated: number[] = [];
  private waiting: number[] = [];
  private guests: number;
  /** Guests are before all users on the waitlist. */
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

  /** Where the next player to join gets a place; undefined if everything is full. */
  get nextPlace(): 'seat' | 'waitlist' | undefined {
    const { totalSeats, filledSeats, waitlistSeats, waitlistFilledSeats } = this.counts;
    if (filledSeats < totalSeats) return 'seat';
    return waitlistFilledSeats < waitlistSeats ? 'waitlist' : undefined;
  }

  /** Gives the user the next place. Check `nextPlace` first. */
  add(userId: number) {
    (this.nextPlace === 'seat' ? this.seated : this.waiting).push(userId);
  }

  /** Removes a user. If that frees a seat, the first player on the waitlist gets it. */
  remove(userId: number) {
    const wasSeated = this.hasSeat(userId);
    this.seated = this.seated.filter((seatedId) => seatedId !== userId);
    this.waiting = this.waiting.filter((waitingId) => waitingId !== userId);
    if (!wasSeated) return;
    if (this.waitingGuests > 0) {
      this.waitingGuests -= 1;
      this.guests += 1;
    } else {
      this.seated.push(...this.waiting.splice(0, 1));
    }
  }
}
