import { get, post } from '@/platform/core/http/ApiCall';
import { type Fitted, fitted, fittedInPlace } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
import type { checkRequest } from './checkEntry';

const url = (path: string) => `${baseUrl()}api/address/validate${path}`;

const METHODS = {
  success: true,
  verificationMethods: [{ documentType: 0, isAvailable: true, isFluctuating: true }],
  /** One text. */
  isNotAvailableMessage: [''],
};
type MethodsReply = Fitted<typeof METHODS> & {
  /** A short text, and a long one. */
  isFluctuatingMessage?: (string | undefined)[];
};
export type InstantMethod = Fitted<(typeof METHODS.verificationMethods)[0]>;
export type InstantMethods = MethodsReply & { verificationMethods: InstantMethod[] };

/** `isAnswered`: the server was reached, whatever it has said. */
export async function getVerificationMethods(): Promise<{ isAnswered: boolean; methods?: InstantMethods }> {
  const reply = await get<{ isFluctuatingMessage?: unknown }>({ url: url('/methods'), onlyReads: true });
  if (!reply.success) return { isAnswered: false };
  const { success, verificationMethods, ...notes } = fitted(METHODS, reply.body) ?? {};
  if (success === false || !verificationMethods) return { isAnswered: true };
  const isFluctuatingMessage = fittedInPlace('', reply.body.isFluctuatingMessage);
  return { isAnswered: true, methods: { ...notes, verificationMethods, isFluctuatingMessage } };
}

export interface CheckAnswer {
  success?: boolean;
  remark?: string;
  reasonCode?: number;
}

/** Undefined when the server could not be reached. */
export async function verifyInstantAddress(data: ReturnType<typeof checkRequest>): Promise<CheckAnswer | undefined> {
  const reply = await post<unknown>({ url: url(''), data });
  return reply.success ? (fitted({ success: true, remark: '', reasonCode: 0 }, reply.body) ?? {}) : undefined;
}
