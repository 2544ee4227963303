import { get, post } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields, validInPlace } from '@/platform/core/utils/validFields';
import type { checkRequest } from './checkEntry';

const url = (path: string) => `${baseUrl()}api/address/validate${path}`;

const METHODS = {
  success: true,
  verificationMethods: [{ documentType: 0, isAvailable: true, isFluctuating: true }],
  /** Holds a single text. */
  isNotAvailableMessage: [''],
};
type MethodsReply = ValidFields<typeof METHODS> & {
  /** The short text, then the long one. */
  isFluctuatingMessage?: (string | undefined)[];
};
export type InstantMethod = ValidFields<(typeof METHODS.verificationMethods)[0]>;
export type InstantMethods = MethodsReply & { verificationMethods: InstantMethod[] };

/** `isAnswered` is true whenever the server was reached, whatever it returned. */
export async function getVerificationMethods(): Promise<{ isAnswered: boolean; methods?: InstantMethods }> {
  const reply = await get<{ isFluctuatingMessage?: unknown }>({ url: url('/methods'), onlyReads: true });
  if (!reply.success) return { isAnswered: false };
  const { success, verificationMethods, ...notes } = validFields(METHODS, reply.body) ?? {};
  if (success === false || !verificationMethods) return { isAnswered: true };
  const isFluctuatingMessage = validInPlace('', reply.body.isFluctuatingMessage);
  return { isAnswered: true, methods: { ...notes, verificationMethods, isFluctuatingMessage } };
}

export interface CheckAnswer {
  success?: boolean;
  remark?: string;
  reasonCode?: number;
}

/** Returns undefined if the server could not be reached. */
export async function verifyInstantAddress(data: ReturnType<typeof checkRequest>): Promise<CheckAnswer | undefined> {
  const reply = await post<unknown>({ url: url(''), data });
  return reply.success ? (validFields({ success: true, remark: '', reasonCode: 0 }, reply.body) ?? {}) : undefined;
}
