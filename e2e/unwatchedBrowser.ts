import type { Browser, CDPSession } from '@playwright/test';

const PHONE = { width: 412, height: 892 };

/**
 * Opens pages that Playwright does not watch. For a watched page, the browser records which line of which script makes
 * each request, and reads whole scripts again to do so: on a slow phone that takes more than a second, which would
 * distort the measurements.
 */
export class UnwatchedBrowser {
  readonly #devTools: CDPSession;
  readonly #callbacksById = new Map<number, (result: Record<string, unknown>) => void>();
  #lastId = 0;

  private constructor(devTools: CDPSession) {
    this.#devTools = devTools;
    devTools.on('Target.receivedMessageFromTarget', ({ message }) => {
      const { id, result } = JSON.parse(message);
      this.#callbacksById.get(id)?.(result);
      this.#callbacksById.delete(id);
    });
  }

  static async of(browser: Browser) {
    return new UnwatchedBrowser(await browser.newBrowserCDPSession());
  }

  /** Creates a visitor with separate cookies, storage and cache. */
  async newVisitor(): Promise<string> {
    const { browserContextId } = await this.#devTools.send('Target.createBrowserContext');
    return browserContextId;
  }

  async removeVisitor(visitor: string) {
    await this.#devTools.send('Target.disposeBrowserContext', { browserContextId: visitor });
  }

  /** Opens the URL, and returns the value of the expression in the page once it is truthy. */
  async openAndRead<T>(
    visitor: string,
    url: string,
    { cpuSlowdown = 1, initScript = '', expression = '' },
  ): Promise<T> {
    const { targetId } = await this.#devTools.send('Target.createTarget', {
      url: 'about:blank',
      browserContextId: visitor,
    });
    const { sessionId } = await this.#devTools.send('Target.attachToTarget', { targetId });
    const send = (method: string, params: object = {}) =>
      new Promise<Record<string, unknown>>((resolve) => {
        const id = ++this.#lastId;
        this.#callbacksById.set(id, resolve);
        void this.#devTools.send('Target.sendMessageToTarget', {
          sessionId,
          message: JSON.stringify({ id, method, params }),
        });
      });
    await send('Page.enable');
    await send('Page.addScriptToEvaluateOnNewDocument', { source: initScript });
    await send('Emulation.setDeviceMetricsOverride', { ...PHONE, deviceScaleFactor: 1, mobile: false });
    await send('Emulation.setCPUThrottlingRate', { rate: cpuSlowdown });
    await send('Page.navigate', { url });
    while (true) {
      const delayed = `new Promise((resolve) => setTimeout(async () => resolve(await (${expression})), 100))`;
      const options = { expression: delayed, awaitPromise: true, returnByValue: true };
      const { result } = await send('Runtime.evaluate', options);
      const value = (result as { value?: T } | undefined)?.value;
      if (value) {
        await this.#devTools.send('Target.closeTarget', { targetId });
        return value;
      }
    }
  }
}
