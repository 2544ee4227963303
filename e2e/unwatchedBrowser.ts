import type { Browser, CDPSession } from '@playwright/test';

const PHONE = { width: 412, height: 892 };

/**
 * Opens pages that Playwright does not watch. For a watched page, the browser records which line of which script makes
 * each request, and reads whole scripts again to do so: on a slow phone that takes more than a second, which would
 * distort the measurements.
 */
export class UnwatchedBrowser {
  readonly #tool: CDPSession;
  readonly #callbacks = new Map<number, (result: Record<string, unknown>) => void>();
  #lastId = 0;

  private constructor(tool: CDPSession) {
    this.#tool = tool;
    tool.on('Target.receivedMessageFromTarget', ({ message }) => {
      const { id, result } = JSON.parse(message);
      this.#callbacks.get(id)?.(result);
      this.#callbacks.delete(id);
    });
  }

  static async of(browser: Browser) {
    return new UnwatchedBrowser(await browser.newBrowserCDPSession());
  }

  /** Creates a visitor with separate cookies, storage and cache. */
  async newVisitor(): Promise<string> {
    const { browserContextId } = await this.#tool.send('Target.createBrowserContext');
    return browserContextId;
  }

  async removeVisitor(visitor: string) {
    await this.#tool.send('Target.disposeBrowserContext', { browserContextId: visitor });
  }

  /** Opens the URL on a CPU this many times slower, and returns the value of the expression once it is truthy. */
  async read<T>(visitor: string, url: string, { slowdown = 1, before = '', value = '' }): Promise<T> {
    const { targetId } = await this.#tool.send('Target.createTarget', {
      url: 'about:blank',
      browserContextId: visitor,
    });
    const { sessionId } = await this.#tool.send('Target.attachToTarget', { targetId });
    const send = (method: string, params: object = {}) =>
      new Promise<Record<string, unknown>>((resolve) => {
        const id = ++this.#lastId;
        this.#callbacks.set(id, resolve);
        void this.#tool.send('Target.sendMessageToTarget', {
          sessionId,
          message: JSON.stringify({ id, method, params }),
        });
      });
    await send('Page.enable');
    await send('Page.addScriptToEvaluateOnNewDocument', { source: before });
    await send('Emulation.setDeviceMetricsOverride', { ...PHONE, deviceScaleFactor: 1, mobile: false });
    await send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    await send('Page.navigate', { url });
    while (true) {
      const expression = `new Promise((resolve) => setTimeout(async () => resolve(await (${value})), 100))`;
      const { result } = await send('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true });
      const found = (result as { value?: T } | undefined)?.value;
      if (found) {
        await this.#tool.send('Target.closeTarget', { targetId });
        return found;
      }
    }
  }
}
