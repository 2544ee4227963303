import { randomBytes } from 'node:crypto';
import type { Request, Response } from 'express';

/** The cookie with the session id (`sid`). The lobby socket sends the id as a query parameter of the same name. */
export const SESSION_COOKIE = 'connect.sid';
/** The free edition's name in the `App-Type` header and in URLs. */
export const FREE_APP_TYPE = 'veze_zodevoriv';
/** iOS drops a cookie without an expiry date whenever the app is closed. */
const COOKIE_LIFE_MS = 180 * 86_400_000;

export class Sessions {
  private readonly userIds = new Map<string, number>();
  private readonly endListeners: ((sid: string) => void)[] = [];
  private readonly freeAppSessions = new Set<string>();

  start(userId: number): string {
    const sid = randomBytes(24).toString('hex');
    this.userIds.set(sid, userId);
    return sid;
  }

  userOf(sid: string | undefined): number | undefined {
    return sid === undefined ? undefined : this.userIds.get(sid);
  }

  end(sid: string) {
    if (!this.userIds.delete(sid)) return;
    this.freeAppSessions.delete(sid);
    for (const listener of this.endListeners) listener(sid);
  }

  endAllOf(userId: number) {
    for (const [sid, owner] of this.userIds) if (owner === userId) this.end(sid);
  }

  onEnded(listener: (sid: string) => void) {
    this.endListeners.push(listener);
  }

  /** Stores the app's edition with the session. HTTP requests name it in a header, but sockets cannot send one. */
  setAppType(sid: string, appType: string) {
    if (appType === FREE_APP_TYPE) this.freeAppSessions.add(sid);
    else this.freeAppSessions.delete(sid);
  }

  /** Whether the session belongs to the free edition, which has no games for money. */
  isFreeApp = (sid: string | undefined) => sid !== undefined && this.freeAppSessions.has(sid);
}

export function sidOf(request: Pick<Request, 'headers'>): string | undefined {
  const pairs = (request.headers.cookie ?? '').split(';').map((pair) => pair.trim().split('='));
  return pairs.find(([name]) => name === SESSION_COOKIE)?.[1];
}

export const setSessionCookie = (response: Response, sid: string) =>
  response.cookie(SESSION_COOKIE, sid, { httpOnly: true, sameSite: 'lax', path: '/', maxAge: COOKIE_LIFE_MS });
