/** The body of the platform's JSON responses. */
export interface ServerEnvelope<Data = unknown> {
  status?: {
    success?: boolean;
    /** Only the first one is used. */
    errors?: ServerError[];
  };
  data?: Data;
  /** Settings that any response may carry. */
  headers?: { walletSwitch?: boolean | null };
}

interface ServerError {
  code?: number | string;
  message?: string;
  /** The message shown when the server rejects this version of the app. */
  data?: { message?: string };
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
