import { randomUUID } from 'node:crypto';
import type { Express, Request, Response } from 'express';
import { readJson } from '../http/envelope';
import { localhostOnly } from '../http/localhostOnly';
import type { MailOutbox } from '../mail/mailOutbox';
import { inboxPage } from './inboxPage';
import type { OneTapProfiles } from './oneTapProfiles';
import type { SmsInbox } from './smsInbox';

const PHONE_COOKIE = 'phone';

/** Returns the id of this browser's simulated phone. It receives the codes that the browser requests. */
export function phoneOf(request: Request, response: Response): string {
  const existing = request.headers.cookie?.match(/(?:^|;\s*)phone=([\w-]+)/)?.[1];
  if (existing) return existing;
  const phone = randomUUID();
  response.cookie(PHONE_COOKIE, phone, { httpOnly: true, sameSite: 'lax', path: '/' });
  return phone;
}

/** Stands in for what a phone has. Closed to other machines, which could otherwise sign in as anyone. */
export function phoneRoutes(app: Express, inbox: SmsInbox, mail: MailOutbox, oneTap: OneTapProfiles) {
  app.use(['/sms', '/one-tap'], localhostOnly);
  app.get('/sms', (_request, response) => void response.type('html').send(inboxPage));
  app.get('/sms/messages', (_request, response) => void response.json(inbox.messages));
  app.get('/sms/mails', (_request, response) => void response.json(mail.mails));
  // The app calls this to fill in the code automatically, as phones do.
  app.post('/sms/receive', (request, response) => {
    response.json({ message: inbox.receive(phoneOf(request, response)) ?? null });
  });
  app.post('/one-tap', readJson, (request, response) => {
    const mobile = request.body?.mobile;
    if (typeof mobile !== 'string') return void response.status(400).json({ error: 'Whose number?' });
    response.json(oneTap.sign(mobile));
  });
}
