import { files } from '@/device/files';
import { atLogout } from '@/platform';
import { redactText } from '@/protocol/redact';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store } from '@/src/core/store';
import { gameTableVariables } from '../gameTableVariables';

export const BATTLE_LOGS = 'data/zariViruzeze/battleLogs';
/** Each user has a folder, so that logs left on the device are never uploaded as another user's. */
export const userLogFolder = () => `${BATTLE_LOGS}/${store.getState().authStore.userId || 'nobody'}`;
export const logFileOf = (battleId: string) => `${userLogFolder()}/${battleId}.log`;

/** During a match, the lines are written to the file when there are more than this. */
const MAX_LOG_LINES = 100;
/** Outside a match no file is written. When there are more lines than this, the older half is dropped. */
const MAX_WAITING_LINES = 1000;
const SEPARATOR = '\r\n\r\n';

/**
 * Logs what happens in and around a match, for investigating complaints and faults. The lines are collected in memory,
 * written to one file per match, and uploaded after it (`uploadBattleLogs.ts`). Table keys and session ids are
 * redacted.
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

  /** Logs a step of the search for a match. These lines are at the top of the log of the match that is found. */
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
      return redactText(`${time} ${values.map((value) => ` - ${textOf(value)}`).join('')}`);
    } catch {
      return `${time}  - ERROR IN Stringifying Log`;
    }
  }

  /**
   * Writes the collected lines to the match's file. Each call waits for the previous one, so that no line is duplicated
   * or lost. It never fails: lines that cannot be written are kept for the next call. Outside a match, it does nothing.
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
      const deviceLines = Object.entries(gameLobbyVariables.DeviceInfo).map(([name, value]) => `${name}  :  ${value}`);
      await files.write(path, [...deviceLines, ...this.matchmakingLines, ...lines].join(SEPARATOR));
      this.cleanMatchmakingLogs();
    } catch {
      // After a logout, the lines must not end up in the next user's log.
      if (owner === userLogFolder()) this.lines = [...lines, ...this.lines];
    }
  }
}

const textOf = (value: unknown) => (typeof value === 'object' && value ? JSON.stringify(value) : String(value));

export const battleLogger = new BattleLogger();
atLogout(() => battleLogger.forget());
