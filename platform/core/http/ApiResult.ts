/** The body of the platform's JSON responses: the data of the call, wrapped in what all responses have in common. */
export interface ServerEnvelope<Data = unknown> {
  status?: {
    /** Whether the server did what was asked. Some services send a number or a string. */
    success?: boolean;
    /** Only the first one is used. */
    errors?: ServerError[];
  };
  data?: Data;
  /**
   * Not HTTP headers, but settings that any response may contain. `walletSwitch`: whether the player has a GST wallet.
   */
  headers?: { walletSwitch?: boolean | null };
}

interface ServerError {
  code?: number | string;
  message?: string;
  /** A more detailed message. If the server rejects this version of the app, an object with the text to show. */
  data?: string | { message?: string };
}

/**
 * The result of a call. `success` only means that the server responded with a status from 200 to 299; whether it did
 * what was asked is in the body.
 */
export type ApiResult<Body = unknown> =
  | { success: true; status: number; body: Body }
  | {
      success: false;
      error: unknown;
      errorMessage: string;
      errorCode: number;
      /** The server's response, if any, which can also be an error page. Use `verdictOn` to recognise a refusal. */
      status?: number;
      body?: unknown;
    };
