import { atLogout } from '@/platform';
import { cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';

const COMPLETED = -1;

/** How often a new player was guided through something. It ends when the player has done it, or after some games. */
export class FtuxController {
  private readonly ftuxKey: string;
  /** In games. */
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

  /** Without a limit only its completion ends it. */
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

  /** For the next player: what was stored goes with the logout. */
  private reset() {
    this.timesSeen = 0;
    this.isEnabled = true;
    this.isFtuxCompleted = false;
  }
}
