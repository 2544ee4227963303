import { KYC, type KycStatusCode } from '../accounts/accounts';
import type { World } from '../world';
import { type AddressPaper, DOCUMENT } from './papers';

/** Which sentence stands above the steps. */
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

/** What the ways to prove an address are called here, the quickest first. */
export const ADDRESS_WAYS = [
  { documentType: DOCUMENT.aadhaar, tag: 'FASTEST', isEnabled: true },
  { documentType: DOCUMENT.voterId, tag: '', isEnabled: true },
];

/** The steps of the KYC page, as the user has left them. */
export function kycReply({ identity, missions }: Pick<World, 'identity' | 'missions'>, userId: number, origin: string) {
  const pan = identity.panOf(userId);
  const bank = identity.bankOf(userId);
  const papers = identity.addressesOf(userId);
  const address = identity.addressOf(userId);
  const reward = missions.active(userId).find(({ plan }) => plan.task.what === 'proveAddress');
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
        isRewardApplicable: reward !== undefined,
        missionId: reward && Number(reward.plan.id),
        addressDocs: ADDRESS_WAYS.map((way) => withAttempt(way, papers)),
      },
    ],
    isKycVerified: pan?.status === KYC.verified && bank?.status === KYC.verified,
    headingCode: headingOf(pan?.status, bank?.status, address?.status),
  };
}

function withAttempt(way: (typeof ADDRESS_WAYS)[number], papers: AddressPaper[]) {
  const attempt = papers.find(({ documentType }) => documentType === way.documentType);
  return { ...way, ...attempt, isLastUsed: attempt !== undefined && attempt === papers.at(-1) };
}

type Status = KycStatusCode | undefined;

function headingOf(pan: Status, bank: Status, address: Status): number {
  if (pan === KYC.inReview) return HEADING.panInReview;
  if (pan === KYC.rejected) return HEADING.panFailed;
  if (bank === KYC.inReview) return HEADING.bankInReview;
  if (bank === KYC.rejected) return HEADING.bankFailed;
  if (address === KYC.inReview) return HEADING.addressInReview;
  if (address === KYC.rejected) return pan === KYC.verified ? HEADING.addressFailed : HEADING.addressFailedBeforePan;
  const left = [pan, bank].filter((status) => status !== KYC.verified).length;
  return [HEADING.verified, HEADING.oneStepLeft, HEADING.nothingDone][left] ?? HEADING.nothingDone;
}
