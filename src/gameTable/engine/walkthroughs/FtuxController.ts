import { atLogout } from '@/platform';
import { cacheGetData, cacheStoreData } from '@/src/core/asyncStorageStore';

/** Stored instead of the count once the player has followed the hint. */
const COMPLETED = -1;

/** Decides whether a new player still gets a hint: until they have followed it or seen it in a number of matches. */
export class FtuxController {
  private readonly ftuxKey: string;
  /** In how many matches the hint was shown, or COMPLETED. */
  private timesSeen = 0;
  private isEnabled = true;
  /** Whether the player has followed the hint, or seen it often enough. */
  private isFtuxCompleted = false;

  constructor(name: string) {
    this.ftuxKey = `ftux#${name}`;
    void this.initializeFtux();
    atLogout(() => this.reset());
  }

  private async initializeFtux() {
    const stored = Number(await cacheGetData(this.ftuxKey)) || 0;
    // The player may have followed the hint while the count was being read.
    if (!this.isFtuxCompleted) this.timesSeen = stored;
  }

  /** Whether to show the hint. `limit` is the number of matches in which it may appear. */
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

  /** Turns the hint off until `enableFtuxIfNotCompleted`, for example in a match without emojis. */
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
