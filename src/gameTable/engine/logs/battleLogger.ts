import { files } from '@/device/files';
import { atLogout } from '@/platform';
import { redact } from '@/protocol/redact';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';
import { gameTableVariables } from '../gameTableVariables';

export const BATTLE_LOGS = 'data/zariViruzeze/battleLogs';
/** A folder for each player: what has stayed on the device is never delivered as another's. */
export const ownLogs = () => `${BATTLE_LOGS}/${store.getState().authStore.userId || 'nobody'}`;
export const logFileOf = (battleId: string) => `${ownLogs()}/${battleId}.log`;

const MAX_LOG_LINES = 100;
/** Outside a match nothing is written out, and the oldest lines go. */
const MAX_WAITING_LINES = 1000;
const SEPARATOR = '\r\n\r\n';

/**
 * What happened around one match, for whoever has to look into it later: lines gather here and
 * go to a file that bears the battle's id. No table key or session id ever gets into it.
 */
class BattleLogger {
  private lines: string[] = [];
  private matchmakingLines: string[] = [];
  private lastPublication: Promise<void> = Promise.resolve();

  write(...values: unknown[]) {
    this.lines.push(this.normalizeLogLines(values));
    if (gameTableVariables.BattleId) {
      if (this.lines.length > MAX_LOG_LINES) void this.publishLogs();
    } else if (this.lines.length > MAX_WAITING_LINES) {
      this.lines = this.lines.slice(-MAX_WAITING_LINES / 2);
    }
  }

  /** These head the file of the match that the search leads to. */
  writeLogsForMatchmaking(...values: unknown[]) {
    this.matchmakingLines.push(this.normalizeLogLines(values));
  }

  cleanMatchmakingLogs() {
    this.matchmakingLines = [];
  }

  normalizeLogLines(values: unknown[]): string {
    const now = new Date();
    const clock = [now.getHours(), now.getMinutes(), now.getSeconds()].map((part) => String(part).padStart(2, '0'));
    const time = [...clock, String(now.getMilliseconds()).padStart(3, '0')].join(':');
    try {
      return redact(`${time} ${values.map((value) => ` - ${textOf(value)}`).join('')}`);
    } catch {
      return `${time}  - ERROR IN Stringifying Log`;
    }
  }

  /**
   * One after the other, so that no line is written twice or lost. Never fails: what cannot be written stays.
   * Outside a match the lines wait for the next one's file.
   */
  publishLogs(): Promise<void> {
    const { BattleId } = gameTableVariables;
    if (BattleId) this.lastPublication = this.lastPublication.then(() => this.writeOut(logFileOf(BattleId)));
    return this.lastPublication;
  }

  forget() {
    this.lines = [];
    this.matchmakingLines = [];
  }

  private async writeOut(path: string) {
    const { lines } = this;
    const owner = ownLogs();
    this.lines = [];
    try {
      if (await files.exists(path)) {
        if (lines.length > 0) await files.append(path, SEPARATOR + lines.join(SEPARATOR));
        return;
      }
      const head = Object.entries(gameLobbyVariables.DeviceInfo).map(([name, value]) => `${name}  :  ${value}`);
      await files.write(path, [...head, ...this.matchmakingLines, ...lines].join(SEPARATOR));
      this.cleanMatchmakingLogs();
    } catch {
      if (owner === ownLogs()) this.lines = [...lines, ...this.lines];
    }
  }
}

const textOf = (value: unknown) => (typeof value === 'object' && value ? JSON.stringify(value) : String(value));

export const battleLogger = new BattleLogger();
atLogout(() => battleLogger.forget());
