/** The body of the platform's JSON replies. */
export interface ServerEnvelope<Data = unknown> {
  status?: {
    success?: boolean;
    /** The first one counts. */
    errors?: ServerError[];
  };
  data?: Data;
  /** Settings that any reply may carry. */
  headers?: { walletSwitch?: boolean | null };
}

interface ServerError {
  code?: number | string;
  message?: string;
  /** What the user is told where this version of the app is refused. */
  data?: { message?: string };
}

/**
 * What a call came to. "success" means that the server answered with a status from 200 to 299; whether it did what
 * was asked stands in the body.
 */
export type ApiResult<Body = unknown> =
  | { success: true; status: number; body: Body }
  | {
      success: false;
      error: unknown;
      errorMessage: string;
      errorCode: number;
      /** What the server answered, if it did: an error page as well. `verdictOn` tells a refusal from the rest. */
      status?: number;
      body?: unknown;
    };
