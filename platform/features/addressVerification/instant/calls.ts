import { get, post } from '@/platform/core/http/ApiCall';
import { type Fitted, fitted } from '@/platform/core/utils/fitted';
import { baseUrl } from '@/platform/core/utils/urls';
import type { checkRequest } from './checkEntry';

const url = (path: string) => `${baseUrl()}api/address/validate${path}`;

const METHODS = {
  success: true,
  verificationMethods: [{ documentType: 0, isAvailable: true, isFluctuating: true }],
  /** One text. */
  isNotAvailableMessage: [''],
  /** A short text, and a long one. */
  isFluctuatingMessage: [''],
};
type MethodsReply = Fitted<typeof METHODS>;
export type InstantMethod = Fitted<(typeof METHODS.verificationMethods)[0]>;
export type InstantMethods = MethodsReply & { verificationMethods: InstantMethod[] };

/** `isAnswered`: the server was reached, whatever it has said. */
export async function getVerificationMethods(): Promise<{ isAnswered: boolean; methods?: InstantMethods }> {
  const reply = await get<unknown>({ url: url('/methods'), onlyReads: true });
  const methods = reply.success ? fitted(METHODS, reply.body) : undefined;
  const { success, verificationMethods } = methods ?? {};
  const isUsable = success !== false && verificationMethods !== undefined;
  return { isAnswered: reply.success, methods: isUsable ? { ...methods, verificationMethods } : undefined };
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
