import { StyleSheet, View } from 'react-native';
import { DOC_TAGS, DOCUMENT_TEXT, DOCUMENT_TYPE, isAddressDocument } from '@/platform/core/identity/addressDocuments';
import { COLORS } from '@/platform/core/identity/COLORS';
import { KYC_METHOD_STATUS } from '@/platform/core/identity/kycSteps';
import { navigate } from '@/platform/core/navigation';
import { normalize } from '@/platform/core/theme/normalize';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import type { KycDocument } from '../calls';
import { addressMethodChosen } from '../events';
import type { BankForm } from '../useBankForm';
import { InfoBox } from './InfoBox';
import { SelectDocumentButton } from './SelectDocumentButton';

interface BankProps {
  step: KycDocument;
  /** Why the account that the player has just sent was refused. */
  extraRemark?: string;
  /** The details of that account, to fill the form again. */
  typed?: BankForm;
}

/** The button on the KYC page that opens the form for a bank account, to add one or to correct a rejected one. */
export function AddBankOptions({ step, extraRemark, typed }: BankProps) {
  const { status, name, documentNumber: number, ifsc } = step;
  return (
    <View style={styles.options}>
      {extraRemark ? (
        <InfoBox isError title={extraRemark} color={COLORS.bittersweet} backgroundColor={COLORS.bittersweet10} />
      ) : null}
      {status === KYC_METHOD_STATUS.REJECTED ? (
        <SelectDocumentButton
          title="Edit Bank Details"
          icon={<MoreIcon name="pencil-simple" size={ICON} />}
          withoutArrow
          onPress={() => navigate('BankVerify', { name, number, ifsc, isEdit: true, typed })}
        />
      ) : (
        <SelectDocumentButton
          title="Add Bank Account"
          icon={<Icon name="bank" size={ICON} />}
          onPress={() => navigate('BankVerify', { typed })}
        />
      )}
    </View>
  );
}

/** The buttons on the KYC page for the documents that prove an address. The server decides which it accepts now. */
export function VerifyAddressOptions({ step }: { step: KycDocument }) {
  const { addressDocs = [], missionId } = step;
  const mission = missionId ? { id: String(missionId) } : undefined;
  const choose = (type: keyof typeof DOCUMENT_TYPE) => {
    const source = DOCUMENT_TYPE[type];
    // With `updatedKycFlow`, the address screens return to the KYC page.
    navigate('StateSelection', { source, mission, updatedKycFlow: true });
    addressMethodChosen(source);
  };
  return (
    <View style={styles.options}>
      {addressDocs.map(({ documentType: type, tag, isEnabled = false, text }) => {
        if (!isAddressDocument(type)) return null;
        const { titleKey, subtitle, icon, withDigiLocker } = DOCUMENT_TEXT[type];
        return (
          <SelectDocumentButton
            key={type}
            title={languagesJson.getValue('addressVerification', titleKey)}
            subtitle={withDigiLocker ? `${subtitle} · DigiLocker` : subtitle}
            icon={<Image source={{ uri: CdnImages[icon] }} aria-hidden style={styles.card} />}
            isDisabled={!isEnabled}
            text={text}
            tag={tag}
            tagColor={isEnabled ? COLORS.tagBlue : COLORS.red3}
            hasFlash={tag?.toUpperCase() === DOC_TAGS.FASTEST}
            onPress={() => choose(type)}
          />
        );
      })}
    </View>
  );
}

const ICON = normalize(20);
const styles = StyleSheet.create({
  options: { gap: normalize(8) },
  card: { height: normalize(28), width: normalize(40) },
});
