import { atLogout } from '@/platform';
import { cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';

const COMPLETED = -1;

/** Decides whether a new player still gets a hint: until they have followed it, or for a number of games. */
export class FtuxController {
  private readonly ftuxKey: string;
  /** Counted in games. */
  private timesSeen = 0;
  private isEnabled = true;
  private isFtuxCompleted = false;

  constructor(name: string) {
    this.ftuxKey = `ftux#${name}`;
    void this.initializeFtux();
    atLogout(() => this.reset());
  }

  private async initializeFtux() {
    const stored = Number(await cacheGetData(this.ftuxKey)) || 0;
    if (!this.isFtuxCompleted) this.timesSeen = stored;
  }

  /** Without a limit, the hint is shown until the player has followed it. */
  isFtuxEnabled(limit = Number.POSITIVE_INFINITY): boolean {
    if (!this.isEnabled) return false;
    this.isFtuxCompleted = this.timesSeen === COMPLETED || this.timesSeen >= limit;
    this.isEnabled = !this.isFtuxCompleted;
    return this.isEnabled;
  }

  ftuxSeen() {
    this.timesSeen += 1;
    void cacheStoreData(this.ftuxKey, String(this.timesSeen));
  }

  completeFtux() {
    this.isEnabled = false;
    this.isFtuxCompleted = true;
    this.timesSeen = COMPLETED;
    void cacheStoreData(this.ftuxKey, String(COMPLETED));
  }

  disableFtux() {
    this.isEnabled = false;
  }

  enableFtuxIfNotCompleted() {
    this.isEnabled = !this.isFtuxCompleted;
  }

  /** Resets the state for the next user; the stored count is removed by the logout. */
  private reset() {
    this.timesSeen = 0;
    this.isEnabled = true;
    this.isFtuxCompleted = false;
  }
}
