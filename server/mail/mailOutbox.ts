export interface Mail {
  at: number;
  to: string;
  subject: string;
  text: string;
}

/** Every email that the server would have sent. */
export class MailOutbox {
  /** Newest first. */
  readonly mails: Mail[] = [];

  constructor(private readonly clock: { now(): number }) {}

  send(mail: Omit<Mail, 'at'>) {
    this.mails.unshift({ ...mail, at: this.clock.now() });
  }
}
