import { randomUUID } from 'node:crypto';
import type { Express, Request, Response } from 'express';
import { readJson } from '../http/envelope';
import { ownMachineOnly } from '../http/ownMachine';
import type { MailOutbox } from '../mail/mailOutbox';
import { inboxPage } from './inboxPage';
import type { OneTapProfiles } from './oneTapProfiles';
import type { SmsInbox } from './smsInbox';

const PHONE_COOKIE = 'phone';

/** Which phone a browser plays: it receives the messages that it has asked for. */
export function phoneOf(request: Request, response: Response): string {
  const known = request.headers.cookie?.match(/(?:^|;\s*)phone=([\w-]+)/)?.[1];
  if (known) return known;
  const phone = randomUUID();
  response.cookie(PHONE_COOKIE, phone, { httpOnly: true, sameSite: 'lax', path: '/' });
  return phone;
}

/** What a browser lacks and a phone has: an SMS inbox and the one-tap service. Never open to other machines. */
export function phoneRoutes(app: Express, inbox: SmsInbox, mail: MailOutbox, oneTap: OneTapProfiles) {
  app.use(['/sms', '/one-tap'], ownMachineOnly);
  app.get('/sms', (_request, response) => void response.type('html').send(inboxPage));
  app.get('/sms/messages', (_request, response) => void response.json(inbox.messages));
  app.get('/sms/mails', (_request, response) => void response.json(mail.mails));
  app.post('/sms/receive', (request, response) => {
    response.json({ message: inbox.receive(phoneOf(request, response)) ?? null });
  });
  app.post('/one-tap', readJson, (request, response) => {
    const mobile = request.body?.mobile;
    if (typeof mobile !== 'string') return void response.status(400).json({ error: 'Whose number?' });
    response.json(oneTap.sign(mobile));
  });
}
