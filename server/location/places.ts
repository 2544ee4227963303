import type { Accounts } from '../accounts/accounts';
import { type Flow, locationBlock } from './locationBlock';
import type { Place } from './placeAt';

/** The last known place of each user, which decides whether they may play, deposit and withdraw. */
export class Places {
  private readonly last = new Map<number, Place>();

  /** Those places that players have chosen by name. Another choice may replace them, even if they are blocked. */
  private readonly named = new WeakSet<Place>();

  constructor(private readonly accounts: Accounts) {}

  set(userId: number, place: Place) {
    this.last.set(userId, place);
  }

  /** Stores the state that a player has chosen by name. It cannot lift a block that a position has caused. */
  setByName(userId: number, place: Place): Place {
    const last = this.last.get(userId);
    if (last && !this.named.has(last) && locationBlock(last.state, last.country).blockType !== 'none') return last;
    this.named.add(place);
    this.last.set(userId, place);
    return place;
  }

  /** Whether the last place and the verified address both allow this. Without either, everything is allowed. */
  allows(userId: number, flow: Flow): boolean {
    const { state, country } = this.last.get(userId) ?? { state: '', country: 'India' };
    const address = this.accounts.find(userId)?.addressState ?? '';
    return [locationBlock(state, country), locationBlock(address)].every(({ allowedFlows }) =>
      allowedFlows.includes(flow),
    );
  }
}
