import { files } from '@/device/files';
import { atLogout } from '@/platform';
import { redact } from '@/protocol/redact';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';
import { gameTableVariables } from '../gameTableVariables';

export const BATTLE_LOGS = 'data/zariViruzeze/battleLogs';
/** Each user has a folder, so that logs left on the device are never uploaded as another user's. */
export const userLogFolder = () => `${BATTLE_LOGS}/${store.getState().authStore.userId || 'nobody'}`;
export const logFileOf = (battleId: string) => `${userLogFolder()}/${battleId}.log`;

const MAX_LOG_LINES = 100;
/** Outside a match no file is written, and the oldest lines are dropped. */
const MAX_WAITING_LINES = 1000;
const SEPARATOR = '\r\n\r\n';

/**
 * Logs what happens around a match, for later investigation. The lines are collected here and written to a file named
 * after the battle's id. Table keys and session ids are redacted.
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

  /** Adds a line to the top of the log of the match that the search finds. */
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
   * Writes the lines to the match's file, one call after another, so that no line is duplicated or lost. Never fails:
   * lines that cannot be written are kept. Outside a match, lines wait for the next match's file.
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
    const owner = userLogFolder();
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
      if (owner === userLogFolder()) this.lines = [...lines, ...this.lines];
    }
  }
}

const textOf = (value: unknown) => (typeof value === 'object' && value ? JSON.stringify(value) : String(value));

export const battleLogger = new BattleLogger();
atLogout(() => battleLogger.forget());
