import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/identity/COLORS';
import { isAddressStep, KYC_METHOD_MAPPING } from '@/platform/core/identity/kycSteps';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { type CdnImage, CdnImages } from '@/platform/ui/CdnImages';
import { GradientFill } from '@/platform/ui/GradientFill';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import type { KycCard } from '../kycCards';

type Document = KycCard['document'];

/** Opens from the KYC page. Shows a verified document in the style of the original card. */
export function VerifiedDocumentInfoModal({ document, onClose }: { document: Document; onClose: () => void }) {
  const Card = CARDS[document.documentType ?? 0];
  return (
    <BottomSheet closable ignoresTap onDismiss={onClose} style={styles.sheet}>
      <View style={styles.content}>
        <TXText role="heading" type={fontType.BC_16} weight={FONTS.medium} style={styles.heading}>
          {introText(document.documentType)}
          <TXText type={fontType.BC_16} weight={FONTS.medium} color={COLORS.christi}>
            verified
          </TXText>
        </TXText>
        {Card && <Card document={document} />}
      </View>
    </BottomSheet>
  );
}

function introText(documentType?: number): string {
  if (documentType === KYC_METHOD_MAPPING.PAN) return 'Your PAN card is ';
  if (documentType === KYC_METHOD_MAPPING.BANK) return 'Your bank account is ';
  return isAddressStep(documentType) ? 'Your address is ' : '';
}

interface CardProps {
  document: Document;
}

const VerifiedPanInfoCard = ({ document: { name, dob, documentNumber } }: CardProps) => (
  <Frame>
    <View style={styles.spread}>
      <Small text={'INCOME TAX\nDEPARTMENT'} isStrong />
      <Mark name="emblem" width={27} height={39} />
      <Small text="GOVT. OF INDIA" isStrong />
    </View>
    <Field label="Name" value={name} />
    <Field label="Date of Birth" value={dob} />
    <Field label="PAN Number" value={documentNumber} isLarge />
    <View style={styles.bottomRight}>
      <Mark name="ic_pan_hologram" width={42} height={42} />
      <Mark name="ic_pan_photo" width={42} height={42} />
    </View>
  </Frame>
);

const VerifiedBankInfoCard = ({ document: { bank, ifsc, documentNumber } }: CardProps) => (
  <Frame>
    <View style={styles.bank}>
      <Icon name="bank" color={COLORS.white50} />
      <TXText type={fontType.BC_14} weight={FONTS.medium} style={styles.bankName}>
        {bank}
      </TXText>
      <Mark name="ic_chip" width={33} height={33} />
    </View>
    <Field label="Account Number" value={documentNumber} isLarge />
    <Field label="IFSC Code" value={ifsc} />
  </Frame>
);

const VerifiedAadharInfoCard = ({ document: { name, dob, state, documentNumber } }: CardProps) => (
  <Frame>
    <View style={styles.spread}>
      <Mark name="emblem" width={27} height={39} />
      <View style={styles.middle}>
        <Small text="GOVERNMENT OF INDIA" isStrong />
      </View>
    </View>
    <Field label="Name" value={name} />
    <View style={styles.spread}>
      <Field label="Date of Birth" value={dob} />
      <Field label="State" value={state} />
    </View>
    {/* The server only sends the last four digits. */}
    <Field label="Aadhar No." value={`xxxx xxxx ${documentNumber ?? ''}`} isLarge />
  </Frame>
);

const VerifiedVoterInfoCard = ({ document: { name, state, documentNumber } }: CardProps) => (
  <View style={styles.narrow}>
    <Frame>
      <View style={styles.centred}>
        <Mark name="emblem" width={27} height={39} />
        <Small text="Election Commission of India" isStrong />
        <Small text="Identity Card" />
      </View>
      <Field label="Elector’s Name" value={name} />
      <Field label="Voter ID No." value={documentNumber} isLarge />
      <Field label="State" value={state} />
    </Frame>
  </View>
);

const CARDS: Record<number, typeof VerifiedPanInfoCard> = {
  [KYC_METHOD_MAPPING.PAN]: VerifiedPanInfoCard,
  [KYC_METHOD_MAPPING.BANK]: VerifiedBankInfoCard,
  [KYC_METHOD_MAPPING.ADDRESS_AADHAR]: VerifiedAadharInfoCard,
  [KYC_METHOD_MAPPING.ADDRESS_VOTER]: VerifiedVoterInfoCard,
};

const Frame = ({ children }: { children: ReactNode }) => (
  <View style={styles.frame}>
    <GradientFill colors={COLORS.boxGradient} />
    {children}
  </View>
);

const Field = ({ label, value, isLarge }: { label: string; value?: string; isLarge?: boolean }) => (
  <View>
    <Small text={label} />
    <TXText type={isLarge ? fontType.BC_18 : fontType.BC_14} weight={isLarge ? FONTS.bold : FONTS.medium}>
      {value}
    </TXText>
  </View>
);

const Small = ({ text, isStrong }: { text: string; isStrong?: boolean }) => (
  <TXText type={fontType.BC_11} weight={isStrong ? FONTS.semiBold : FONTS.regular} color={COLORS.white50}>
    {text}
  </TXText>
);

const Mark = ({ name, width, height }: { name: CdnImage; width: number; height: number }) => (
  <Image
    source={{ uri: CdnImages[name] }}
    aria-hidden
    style={{ height: normalize(height), opacity: 0.8, width: normalize(width) }}
  />
);

const styles = StyleSheet.create({
  sheet: { backgroundColor: COLORS.BG, borderTopLeftRadius: normalize(16), borderTopRightRadius: normalize(16) },
  content: {
    gap: normalize(20),
    paddingBottom: normalize(32),
    paddingHorizontal: normalize(16),
    paddingTop: normalize(24),
  },
  heading: { textAlign: 'center' },
  frame: {
    borderColor: COLORS.border,
    borderRadius: normalize(16),
    borderWidth: 1,
    gap: normalize(12),
    overflow: 'hidden',
    padding: normalize(16),
  },
  narrow: { alignSelf: 'center', width: normalize(230) },
  spread: { alignItems: 'center', flexDirection: 'row', gap: normalize(24), justifyContent: 'space-between' },
  middle: { alignItems: 'center', flex: 1 },
  centred: { alignItems: 'center', gap: normalize(2) },
  bank: { alignItems: 'center', flexDirection: 'row', gap: normalize(12) },
  bankName: { flex: 1 },
  bottomRight: { bottom: normalize(16), gap: normalize(8), position: 'absolute', right: normalize(16) },
});
