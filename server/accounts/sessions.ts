import { randomBytes } from 'node:crypto';
import type { Request, Response } from 'express';

/** The lobby socket presents the same value under the same name in its query. */
export const SESSION_COOKIE = 'connect.sid';

export class Sessions {
  private readonly users = new Map<string, number>();

  start(userId: number): string {
    const sid = randomBytes(24).toString('hex');
    this.users.set(sid, userId);
    return sid;
  }

  userOf(sid: string | undefined): number | undefined {
    return sid === undefined ? undefined : this.users.get(sid);
  }

  end(sid: string) {
    this.users.delete(sid);
  }

  endAllOf(userId: number) {
    for (const [sid, owner] of this.users) if (owner === userId) this.users.delete(sid);
  }
}

export function sidOf(request: Pick<Request, 'headers'>): string | undefined {
  const pairs = (request.headers.cookie ?? '').split(';').map((pair) => pair.trim().split('='));
  return pairs.find(([name]) => name === SESSION_COOKIE)?.[1];
}

export const setSessionCookie = (response: Response, sid: string) =>
  response.cookie(SESSION_COOKIE, sid, { httpOnly: true, sameSite: 'lax', path: '/' });

export const clearSessionCookie = (response: Response) => response.clearCookie(SESSION_COOKIE, { path: '/' });
