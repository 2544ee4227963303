import { randomBytes } from 'node:crypto';
import type { Request, Response } from 'express';

/** The lobby socket sends the same value as a query parameter of this name. */
export const SESSION_COOKIE = 'connect.sid';
const FREE_APP = 'veze_zodevoriv';
/** iOS drops a cookie without an expiry date whenever the app is closed. */
const COOKIE_LIFE_MS = 180 * 86_400_000;

export class Sessions {
  private readonly users = new Map<string, number>();
  private readonly listeners: ((sid: string) => void)[] = [];
  private readonly freeApps = new Set<string>();

  start(userId: number): string {
    const sid = randomBytes(24).toString('hex');
    this.users.set(sid, userId);
    return sid;
  }

  userOf(sid: string | undefined): number | undefined {
    return sid === undefined ? undefined : this.users.get(sid);
  }

  end(sid: string) {
    if (!this.users.delete(sid)) return;
    this.freeApps.delete(sid);
    for (const listener of this.listeners) listener(sid);
  }

  endAllOf(userId: number) {
    for (const [sid, owner] of this.users) if (owner === userId) this.end(sid);
  }

  onEnded(listener: (sid: string) => void) {
    this.listeners.push(listener);
  }

  /** HTTP calls name the app edition, but a socket cannot, so the edition is stored with the session. */
  setAppType(sid: string, appType: string) {
    if (appType === FREE_APP) this.freeApps.add(sid);
    else this.freeApps.delete(sid);
  }

  /** The free edition has no games for money. */
  isFreeApp = (sid: string | undefined) => sid !== undefined && this.freeApps.has(sid);
}

export function sidOf(request: Pick<Request, 'headers'>): string | undefined {
  const pairs = (request.headers.cookie ?? '').split(';').map((pair) => pair.trim().split('='));
  return pairs.find(([name]) => name === SESSION_COOKIE)?.[1];
}

export const setSessionCookie = (response: Response, sid: string) =>
  response.cookie(SESSION_COOKIE, sid, { httpOnly: true, sameSite: 'lax', path: '/', maxAge: COOKIE_LIFE_MS });
