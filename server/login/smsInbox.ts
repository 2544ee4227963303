export interface TextMessage {
  at: number;
  /** The recipient's ten digits. */
  to: string;
  text: string;
}

/**
 * Every SMS that the server would have sent. The browser that requests a code also acts as the phone that receives it,
 * so that two windows can sign in as two players.
 */
export class SmsInbox {
  readonly messages: TextMessage[] = [];
  private readonly waiting = new Map<string, TextMessage>();

  constructor(private readonly clock: { now(): number }) {}

  send(to: string, text: string, phone: string) {
    const message = { at: this.clock.now(), to, text };
    this.messages.unshift(message);
    this.waiting.set(phone, message);
  }

  /** Returns the newest message that this phone has not received yet. */
  receive(phone: string): TextMessage | undefined {
    const message = this.waiting.get(phone);
    this.waiting.delete(phone);
    return message;
  }
}
