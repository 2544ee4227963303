import { StyleSheet, View } from 'react-native';
import { ADDRESS_STATUS_DATA } from '@/platform/core/identity/addressReasons';
import { COLORS } from '@/platform/core/identity/COLORS';
import { getInfoColors } from '@/platform/core/identity/identityRules';
import { KYC_METHOD_MAPPING, KYC_METHOD_STATUS, PAN_ERROR_CODE } from '@/platform/core/identity/kycSteps';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Image } from '@/platform/ui/Image';
import type { KycCard } from '../cardChain';
import { InfoBox } from './InfoBox';

interface Props {
  document: KycCard['document'];
  /** Set by the screen that the player returns from. Replaces the stored remark. */
  extraRemark?: string;
}

const IN_REVIEW = 'Your verification process will be completed within the next 30 minutes.';
/** Used if the server sends no remark. */
const noticeFor = (status?: number) =>
  status === KYC_METHOD_STATUS.MANUAL_REVIEW ? IN_REVIEW : 'Something went wrong, please try again.';

export function PanDetailsAndInfo({ document, extraRemark }: Props) {
  const { name, dob, documentNumber, status, reasonCode = 0, remark } = document;
  const colorOf = (line: 'DOB' | 'NUMBER') =>
    status === KYC_METHOD_STATUS.REJECTED && PAN_ERROR_CODE[line].includes(reasonCode) ? COLORS.red2 : COLORS.white;
  return (
    <View style={styles.details}>
      <View style={styles.divider} />
      {!extraRemark && (
        <>
          <Line text={name} />
          <Pair first={[dob, colorOf('DOB')]} second={[documentNumber, colorOf('NUMBER')]} />
        </>
      )}
      <InfoBox isError title={extraRemark || remark || noticeFor(status)} {...getInfoColors(status)} />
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
            <Labelled label="A/C No." value={documentNumber} />
            <Labelled label="IFSC" value={ifsc} />
            <Line text={bank} color={COLORS.white50} />
          </View>
          {bankImageUrl ? <Image source={{ uri: bankImageUrl }} resizeMode="contain" style={styles.logo} /> : null}
        </View>
      )}
      <InfoBox isError title={extraRemark || remark || noticeFor(status)} {...getInfoColors(status)} />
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
      ? IN_REVIEW
      : heading || remark || 'Something went wrong, Please try again.';
  return (
    <View style={styles.details}>
      <View style={styles.divider} />
      <Line text={isAadhaar ? 'AADHAR CARD' : 'VOTER ID'} />
      <Line text={name} color={colorIf(cardStatus.isNameIssue)} />
      <Pair
        first={isAadhaar ? [dob, colorIf(cardStatus.isDateIssue)] : [documentNumber, colorIf(cardStatus.isIdIssue)]}
        second={[state, colorIf(cardStatus.isStateIssue)]}
      />
      {isAadhaar && <Line text={`xxxx xxxx ${documentNumber ?? ''}`} color={colorIf(cardStatus.isIdIssue)} />}
      <InfoBox isError title={notice} {...getInfoColors(status)} />
    </View>
  );
}

const Line = ({ text, color }: { text?: string; color?: string }) =>
  text ? (
    <TXText type={fontType.BC_12} color={color}>
      {text}
    </TXText>
  ) : null;

type Part = [text: string | undefined, color: string];

const Pair = ({ first: [first, color], second: [second, otherColor] }: { first: Part; second: Part }) => (
  <View style={styles.pair}>
    <Line text={first} color={color} />
    {first && second && <View style={styles.dot} />}
    {second && (
      <TXText type={fontType.BC_12} weight={FONTS.medium} color={otherColor}>
        {second}
      </TXText>
    )}
  </View>
);

const Labelled = ({ label, value }: { label: string; value?: string }) => (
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
