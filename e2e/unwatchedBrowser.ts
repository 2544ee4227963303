import type { Browser, CDPSession } from '@playwright/test';

const PHONE = { width: 412, height: 892 };

/**
 * Pages that the test tool does not listen to. Of a page that it watches, the browser notes for each request which line of
 * which script has asked, and reads whole scripts again for that: on a slow phone more than a second that no player waits.
 */
export class UnwatchedBrowser {
  readonly #tool: CDPSession;
  readonly #answers = new Map<number, (result: Record<string, unknown>) => void>();
  #asked = 0;

  private constructor(tool: CDPSession) {
    this.#tool = tool;
    tool.on('Target.receivedMessageFromTarget', ({ message }) => {
      const { id, result } = JSON.parse(message);
      this.#answers.get(id)?.(result);
      this.#answers.delete(id);
    });
  }

  static async of(browser: Browser) {
    return new UnwatchedBrowser(await browser.newBrowserCDPSession());
  }

  /** With cookies, storage and kept files of its own. */
  async newVisitor(): Promise<string> {
    const { browserContextId } = await this.#tool.send('Target.createBrowserContext');
    return browserContextId;
  }

  async forget(visitor: string) {
    await this.#tool.send('Target.disposeBrowserContext', { browserContextId: visitor });
  }

  /** Opens the address with a processor so many times slower, and returns what the expression becomes, once it is something. */
  async read<T>(visitor: string, url: string, { slowdown = 1, before = '', value = '' }): Promise<T> {
    const { targetId } = await this.#tool.send('Target.createTarget', {
      url: 'about:blank',
      browserContextId: visitor,
    });
    const { sessionId } = await this.#tool.send('Target.attachToTarget', { targetId });
    const ask = (method: string, params: object = {}) =>
      new Promise<Record<string, unknown>>((resolve) => {
        const id = ++this.#asked;
        this.#answers.set(id, resolve);
        void this.#tool.send('Target.sendMessageToTarget', {
          sessionId,
          message: JSON.stringify({ id, method, params }),
        });
      });
    await ask('Page.enable');
    await ask('Page.addScriptToEvaluateOnNewDocument', { source: before });
    await ask('Emulation.setDeviceMetricsOverride', { ...PHONE, deviceScaleFactor: 1, mobile: false });
    await ask('Emulation.setCPUThrottlingRate', { rate: slowdown });
    await ask('Page.navigate', { url });
    while (true) {
      const expression = `new Promise((resolve) => setTimeout(async () => resolve(await (${value})), 100))`;
      const { result } = await ask('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true });
      const found = (result as { value?: T } | undefined)?.value;
      if (found) {
        await this.#tool.send('Target.closeTarget', { targetId });
        return found;
      }
    }
  }
}
