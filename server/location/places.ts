import type { Accounts } from '../accounts/accounts';
import { type Flow, locationBlock } from './locationBlock';
import type { Place } from './placeAt';

/** Where each user was last found. */
export class Places {
  private readonly last = new Map<number, Place>();

  /** Those of them that no position has told. */
  private readonly named = new WeakSet<Place>();

  constructor(private readonly accounts: Accounts) {}

  note(userId: number, place: Place) {
    this.last.set(userId, place);
  }

  /** The player has named the state. Where a position has forbidden something, only another position counts. */
  noteNamed(userId: number, place: Place): Place {
    const last = this.last.get(userId);
    if (last && !this.named.has(last) && locationBlock(last.state, last.country).blockType !== 'none') return last;
    this.named.add(place);
    this.last.set(userId, place);
    return place;
  }

  /** By the last place and by the address; a user who was never located is stopped by neither. */
  allows(userId: number, flow: Flow): boolean {
    const { state, country } = this.last.get(userId) ?? { state: '', country: 'India' };
    const address = this.accounts.find(userId)?.addressState ?? '';
    return [locationBlock(state, country), locationBlock(address)].every(({ allowedFlows }) =>
      allowedFlows.includes(flow),
    );
  }
}
