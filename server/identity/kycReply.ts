/*
 * Turns a player's stored PAN, bank and address records and active missions into the object that
 * the route `/api/landing/kyc` sends as its whole response. `kycReply` reads these records once
 * and changes none of them. It then has `withAttempt` merge the address methods with the player's
 * attempts, and `headingOf` reduce the three statuses to one number. The address is optional: it
 * can change the heading, but not `isKycVerified`.
 */
import { KYC, type KycStatusCode } from '../accounts/accounts';
import type { World } from '../world';
import { type AddressDocument, DOCUMENT } from './documents';

/** The app's numbers for the headings above the steps. */
const HEADING = {
  nothingDone: 10001,
  panInReview: 10002,
  panFailed: 10003,
  oneStepLeft: 10004,
  bankInReview: 10005,
  bankFailed: 10006,
  verified: 10007,
  addressInReview: 10008,
  addressFailed: 10009,
  addressFailedBeforePan: 10010,
};

const ADDRESS_IN_REVIEW = 'Our team is looking at your document. This usually takes 24-48 hours.';

/** The ways to prove an address, fastest first. */
export const ADDRESS_METHODS = [
  { documentType: DOCUMENT.aadhaar, tag: 'FASTEST', isEnabled: true },
  { documentType: DOCUMENT.voterId, tag: '', isEnabled: true },
];

/** Builds the KYC page's data: the steps with their current status. */
export function kycReply({ identity, missions }: Pick<World, 'identity' | 'missions'>, userId: number, origin: string) {
  const pan = identity.panOf(userId);
  const bank = identity.bankOf(userId);
  const documents = identity.addressesOf(userId);
  const address = identity.addressOf(userId);
  // Without such a mission, `isRewardApplicable` is false and `missionId` is undefined, which JSON
  // leaves out.
  const rewardMission = missions.active(userId).find(({ plan }) => plan.task.what === 'proveAddress');
  // A step without a record gets the status null, which stays in the JSON, unlike undefined. For
  // the PAN, `status` has to follow the spread to have the last word.
  return {
    documents: [
      { documentType: DOCUMENT.pan, optional: false, ...pan, status: pan?.status ?? null },
      {
        documentType: DOCUMENT.bank,
        optional: false,
        status: bank?.status ?? null,
        remark: bank?.remark,
        name: bank?.name,
        documentNumber: bank?.accountNumber,
        ifsc: bank?.ifsc,
        bank: bank?.bankName,
        bankImageUrl: bank?.bankImgUrl && origin + bank.bankImgUrl,
      },
      {
        documentType: address?.documentType ?? DOCUMENT.aadhaar,
        optional: true,
        status: address?.status ?? null,
        reasonCode: address?.reasonCode,
        remark: address?.remark,
        isRewardApplicable: rewardMission !== undefined,
        missionId: rewardMission && Number(rewardMission.plan.id),
        addressDocs: ADDRESS_METHODS.map((method) => withAttempt(method, documents)),
      },
    ],
    isKycVerified: pan?.status === KYC.verified && bank?.status === KYC.verified,
    headingCode: headingOf(pan?.status, bank?.status, address?.status),
  };
}

/** Adds the player's last attempt to verify their address by this method. */
function withAttempt(method: (typeof ADDRESS_METHODS)[number], documents: AddressDocument[]) {
  const attempt = documents.find(({ documentType }) => documentType === method.documentType);
  // The attempt is spread after the method, so its fields win where both have one. `isLastUsed`
  // compares object identity, so `attempt` has to come from this same array.
  return {
    ...method,
    ...attempt,
    remark: attempt?.status === KYC.inReview ? ADDRESS_IN_REVIEW : attempt?.remark,
    isLastUsed: attempt !== undefined && attempt === documents.at(-1),
  };
}

type Status = KycStatusCode | undefined;

/**
 * The order decides: a PAN problem hides a bank problem, and both hide the address.
 */
function headingOf(pan: Status, bank: Status, address: Status): number {
  if (pan === KYC.inReview) return HEADING.panInReview;
  if (pan === KYC.rejected) return HEADING.panFailed;
  if (bank === KYC.inReview) return HEADING.bankInReview;
  if (bank === KYC.rejected) return HEADING.bankFailed;
  if (address === KYC.inReview) return HEADING.addressInReview;
  // A PAN that is neither verified, in review nor rejected gets here too, hence the two headings.
  if (address === KYC.rejected) return pan === KYC.verified ? HEADING.addressFailed : HEADING.addressFailedBeforePan;
  // The count is the index below: a verified PAN without a bank account leaves 1, so 10004; both
  // verified leave 0, so 10007.
  const stepsLeft = [pan, bank].filter((status) => status !== KYC.verified).length;
  return [HEADING.verified, HEADING.oneStepLeft, HEADING.nothingDone][stepsLeft] ?? HEADING.nothingDone;
}
