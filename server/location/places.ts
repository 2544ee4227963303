import type { Accounts } from '../accounts/accounts';
import type { Place } from './placeAt';
import { type Flow, verdictOn } from './verdictOn';

/** Where each user was last found. */
export class Places {
  private readonly last = new Map<number, Place>();

  constructor(private readonly accounts: Accounts) {}

  note(userId: number, place: Place) {
    this.last.set(userId, place);
  }

  /** By the last place and by the address; a user who was never located is stopped by neither. */
  allows(userId: number, flow: Flow): boolean {
    const { state, country } = this.last.get(userId) ?? { state: '', country: 'India' };
    const address = this.accounts.find(userId)?.addressState ?? '';
    return [verdictOn(state, country), verdictOn(address)].every(({ allowedFlows }) => allowedFlows.includes(flow));
  }
}
