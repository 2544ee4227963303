import { get, post } from '@/platform/core/http/ApiCall';
import { baseUrl } from '@/platform/core/utils/urls';
import { type ValidFields, validFields, validInPlace } from '@/platform/core/utils/validFields';
import type { checkRequest } from './checkEntry';

/** The server calls of the instant address check, which needs a document's number but no pictures. */

const url = (path: string) => `${baseUrl()}api/address/validate${path}`;

/** A sample value for each field that `validFields` accepts. */
const METHODS_MODEL = {
  success: true,
  /** `isFluctuating`: checks of this document often fail at the moment, so the app warns the player. */
  verificationMethods: [{ documentType: 0, isAvailable: true, isFluctuating: true }],
  /** The text for methods that are not available, as a list with one entry. */
  isNotAvailableMessage: [''],
};
type MethodsReply = ValidFields<typeof METHODS_MODEL> & {
  /** The text for methods that often fail: a short version, then a long one. */
  isFluctuatingMessage?: (string | undefined)[];
};
export type InstantMethod = ValidFields<(typeof METHODS_MODEL.verificationMethods)[0]>;
export type InstantMethods = MethodsReply & { verificationMethods: InstantMethod[] };

/** Returns the documents on offer, even unavailable ones. `isAnswered` is false if the call itself failed. */
export async function getVerificationMethods(): Promise<{ isAnswered: boolean; methods?: InstantMethods }> {
  const reply = await get<{ isFluctuatingMessage?: unknown }>({ url: url('/methods'), onlyReads: true });
  if (!reply.success) return { isAnswered: false };
  const { success, verificationMethods, ...notes } = validFields(METHODS_MODEL, reply.body) ?? {};
  if (success === false || !verificationMethods) return { isAnswered: true };
  // `validFields` would drop an invalid short version, and the long one would take its place.
  const isFluctuatingMessage = validInPlace('', reply.body.isFluctuatingMessage);
  return { isAnswered: true, methods: { ...notes, verificationMethods, isFluctuatingMessage } };
}

export interface CheckAnswer {
  success?: boolean;
  /** Why the address was not verified, as a text for the player. */
  remark?: string;
  /** The same reason as a number, which says to which field the text belongs. */
  reasonCode?: number;
}

/** Checks a document's number. Returns undefined if the call failed. */
export async function verifyInstantAddress(data: ReturnType<typeof checkRequest>): Promise<CheckAnswer | undefined> {
  const reply = await post<unknown>({ url: url(''), data });
  return reply.success ? (validFields({ success: true, remark: '', reasonCode: 0 }, reply.body) ?? {}) : undefined;
}
