import { StyleSheet, View } from 'react-native';
import { ADDRESS_STATUS_DATA } from '@/platform/core/identity/addressReasons';
import { COLORS } from '@/platform/core/identity/COLORS';
import { getInfoColors } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_MAPPING, KYC_METHOD_STATUS, PAN_ERROR_CODE } from '@/platform/core/identity/kycSteps';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Image } from '@/platform/ui/Image';
import type { KycCard } from '../kycCards';
import { InfoBox } from './InfoBox';

interface Props {
  document: KycCard['document'];
  /** Why the details that the player has just sent were refused. Replaces the older document and its remark. */
  extraRemark?: string;
}

const IN_REVIEW = 'Your verification process will be completed within the next 30 minutes.';
const defaultNotice = (status?: number) =>
  status === KYC_METHOD_STATUS.MANUAL_REVIEW ? IN_REVIEW : 'Something went wrong, please try again.';

const StatusNotice = ({ text, status }: { text: string; status?: number }) => (
  <InfoBox isError title={text} {...getInfoColors(status)} />
);

/** What a step's card on the KYC page shows while the PAN card is in review or after it was rejected. */
export function PanDetailsAndInfo({ document, extraRemark }: Props) {
  const { name, dob, documentNumber, status, reasonCode = 0, remark } = document;
  /** Red for the detail that caused the rejection. */
  const colorOf = (detail: 'DOB' | 'NUMBER') =>
    status === KYC_METHOD_STATUS.REJECTED && PAN_ERROR_CODE[detail].includes(reasonCode) ? COLORS.red2 : COLORS.white;
  return (
    <View style={styles.details}>
      <View style={styles.divider} />
      {!extraRemark && (
        <>
          <Line text={name} />
          <TextPair
            first={{ text: dob, color: colorOf('DOB') }}
            second={{ text: documentNumber, color: colorOf('NUMBER') }}
          />
        </>
      )}
      <StatusNotice text={extraRemark || remark || defaultNotice(status)} status={status} />
    </View>
  );
}

export function BankDetailsAndInfo({ document, extraRemark }: Props) {
  const { documentNumber, ifsc, bank, bankImageUrl, status, remark } = document;
  return (
    <View style={styles.details}>
      <View style={styles.divider} />
      {!extraRemark && (
        <View style={styles.bank}>
          <View style={styles.bankLines}>
            <LabelledValue label="A/C No." value={documentNumber} />
            <LabelledValue label="IFSC" value={ifsc} />
            <Line text={bank} color={COLORS.white50} />
          </View>
          {bankImageUrl ? <Image source={{ uri: bankImageUrl }} resizeMode="contain" style={styles.logo} /> : null}
        </View>
      )}
      <StatusNotice text={extraRemark || remark || defaultNotice(status)} status={status} />
    </View>
  );
}

export function AddressDetailsAndInfo({ document }: Props) {
  const { documentType, name, dob, documentNumber, state, status, reasonCode = 0, remark } = document;
  const isAadhaar = documentType === KYC_METHOD_MAPPING.ADDRESS_AADHAR;
  const { heading, cardStatus = {} } = ADDRESS_STATUS_DATA[reasonCode] ?? {};
  const colorIf = (isWrong?: boolean) => (isWrong ? COLORS.bittersweet : COLORS.white50);
  const notice =
    status === KYC_METHOD_STATUS.MANUAL_REVIEW
      ? remark || IN_REVIEW
      : heading || remark || 'Something went wrong, Please try again.';
  return (
    <View style={styles.details}>
      <View style={styles.divider} />
      <Line text={isAadhaar ? 'AADHAR CARD' : 'VOTER ID'} />
      <Line text={name} color={colorIf(cardStatus.isNameIssue)} />
      <TextPair
        first={
          isAadhaar
            ? { text: dob, color: colorIf(cardStatus.isDateIssue) }
            : { text: documentNumber, color: colorIf(cardStatus.isIdIssue) }
        }
        second={{ text: state, color: colorIf(cardStatus.isStateIssue) }}
      />
      {/* The server only sends the last four digits. */}
      {isAadhaar && <Line text={`xxxx xxxx ${documentNumber ?? ''}`} color={colorIf(cardStatus.isIdIssue)} />}
      <StatusNotice text={notice} status={status} />
    </View>
  );
}

const Line = ({ text, color }: { text?: string; color?: string }) =>
  text ? (
    <TXText type={fontType.BC_12} color={color}>
      {text}
    </TXText>
  ) : null;

interface ColoredText {
  text?: string;
  color: string;
}

/** Two texts in one line, with a dot between them. */
const TextPair = ({ first, second }: { first: ColoredText; second: ColoredText }) => (
  <View style={styles.pair}>
    <Line {...first} />
    {first.text && second.text && <View style={styles.dot} />}
    {second.text && (
      <TXText type={fontType.BC_12} weight={FONTS.medium} color={second.color}>
        {second.text}
      </TXText>
    )}
  </View>
);

const LabelledValue = ({ label, value }: { label: string; value?: string }) => (
  <TXText type={fontType.BC_12} color={COLORS.white30}>
    {label}{' '}
    <TXText type={fontType.BC_12} color={COLORS.white50}>
      {value}
    </TXText>
  </TXText>
);

const styles = StyleSheet.create({
  details: { gap: normalize(6) },
  divider: { backgroundColor: COLORS.border, height: 1, marginBottom: normalize(6) },
  pair: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: normalize(8) },
  dot: { backgroundColor: COLORS.white50, borderRadius: 2, height: 4, width: 4 },
  bank: { alignItems: 'center', flexDirection: 'row' },
  bankLines: { flex: 1, gap: normalize(4) },
  logo: { backgroundColor: COLORS.white, borderRadius: normalize(8), height: normalize(32), width: normalize(32) },
});
