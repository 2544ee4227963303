export interface TextMessage {
  at: number;
  /** The recipient's ten digits. */
  to: string;
  text: string;
}

/**
 * Every SMS that the server would have sent. Each browser has its own simulated phone, which receives the codes that
 * the browser has requested: so two browsers can sign in as two players.
 */
export class SmsInbox {
  /** Newest first. */
  readonly messages: TextMessage[] = [];
  /** By the id of a simulated phone. */
  private readonly undelivered = new Map<string, TextMessage>();

  constructor(private readonly clock: { now(): number }) {}

  send(to: string, text: string, phone: string) {
    const message = { at: this.clock.now(), to, text };
    this.messages.unshift(message);
    this.undelivered.set(phone, message);
  }

  /** Returns the newest message to this phone, once. */
  receive(phone: string): TextMessage | undefined {
    const message = this.undelivered.get(phone);
    this.undelivered.delete(phone);
    return message;
  }
}
