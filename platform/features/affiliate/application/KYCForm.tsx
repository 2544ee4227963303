import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { DateSheet } from '@/platform/ui/popups/DateSheet';
import type { DocumentType } from '../influencerActions';
import { monthNames } from '../tables';
import { FormTextField, FormTitle } from './FormTextField';
import type { Application } from './useApplication';

const text = textsOf('influencerKycForm');

/** The application's step about identity and bank account. The names of the fields are the server's. */
export const KYCForm = ({ application }: { application: Application }) => (
  <>
    <TXText type={fontType.BC_12} color={THEME.onWhite.supportingText} style={styles.note}>
      <TXText type={fontType.BC_12} weight={FONTS.medium} color={THEME.onWhite.text}>
        {text('noteTitle')}
      </TXText>
      {text('noteContent')}
    </TXText>
    <FormTextField
      application={application}
      field="panHolderName"
      next="pan"
      title={text('panHolderNameTitle')}
      placeholder={text('panHolderNamePlaceholder')}
      error={text('nameError')}
    />
    <FormTextField
      application={application}
      field="pan"
      kind="code"
      title={text('panCardNumberTitle')}
      placeholder={text('panCardNumberPlanceholder')}
      error={text('panCardError')}
    />
    <BirthDate application={application} />
    <DocumentField
      application={application}
      docType="pan"
      title={text('panImageTitle')}
      placeholder={text('panImagePlaceholder')}
    />
    <FormTextField
      application={application}
      field="currentAccountNumber"
      next="currentFullNameInBank"
      kind="number"
      title={text('bankAccTitle')}
      placeholder={text('bankAccPlaceholder')}
      error={text('bankAccError')}
    />
    <FormTextField
      application={application}
      field="currentFullNameInBank"
      next="currentIfsc"
      title={text('bankHolderNameTitle')}
      placeholder={text('babkHolderNamePlaceholder')}
      error={text('nameError')}
    />
    <FormTextField
      application={application}
      field="currentIfsc"
      next="currentGstin"
      kind="code"
      title={text('ifscTitle')}
      placeholder={text('ifscPlaceholder')}
      error={text('ifscError')}
    />
    <DocumentField
      application={application}
      docType="bank"
      title={text('bankImageTitle')}
      subTitle={text('bankImageSubtitle')}
      placeholder={text('bankImagePlaceholder')}
    />
    <FormTextField
      application={application}
      field="currentGstin"
      kind="code"
      title={text('gstTitle')}
      placeholder={text('gstPlaceholder')}
      error={text('gstError')}
    />
  </>
);

const EARLIEST_BIRTH_DATE = new Date(1920, 0, 1);

const dateText = (day: Date) => `${day.getDate()} ${monthNames[day.getMonth()]} ${day.getFullYear()}`;

function BirthDate({ application: { fields, setField } }: { application: Application }) {
  const [isOpen, setOpen] = useState(false);
  const birthDate = fields.panHolderDobEpoch === undefined ? undefined : new Date(fields.panHolderDobEpoch);
  return (
    <View>
      <FormTitle title={text('panDob')} />
      <OpacitySurface
        aria-label={birthDate ? `${text('panDob')}: ${dateText(birthDate)}` : text('panDob')}
        onPress={() => setOpen(true)}
        style={styles.box}
      >
        <BoxText text={birthDate ? dateText(birthDate) : text('panDobPlaceholder')} isSet={birthDate !== undefined} />
        <Icon name="caret-down" size={normalize(16)} color={THEME.onWhite.supportingText} />
      </OpacitySurface>
      <DateSheet
        isOpen={isOpen}
        title={text('panDobPlaceholder')}
        date={birthDate}
        earliest={EARLIEST_BIRTH_DATE}
        onSave={(day) => setField('panHolderDobEpoch', day.getTime())}
        onClose={() => setOpen(false)}
      />
    </View>
  );
}

interface DocumentProps {
  application: Application;
  docType: DocumentType;
  title: string;
  subTitle?: string;
  placeholder: string;
}

/** Uploads the picture of a document. Its file name is grey until the upload has succeeded. */
function DocumentField({ application, docType, title, subTitle, placeholder }: DocumentProps) {
  const { choosePicture, documentUrls, fileNames } = application;
  const isUploaded = documentUrls[docType] !== '';
  return (
    <View>
      <FormTitle title={title} subTitle={subTitle} />
      <View style={styles.box}>
        <BoxText text={fileNames[docType] ?? placeholder} isSet={isUploaded} />
        {isUploaded && <Icon name="check-circle-fill" size={normalize(18)} color={THEME.onWhite.success} />}
        <OpacitySurface
          aria-label={`${text('uploadButton')}: ${title}`}
          onPress={() => void choosePicture(docType)}
          style={styles.choose}
        >
          <TXText type={fontType.BC_12} weight={FONTS.semiBold} color={THEME.onWhite.accent}>
            {text('uploadButton')}
          </TXText>
        </OpacitySurface>
      </View>
    </View>
  );
}

const BoxText = ({ text: content, isSet }: { text: string; isSet: boolean }) => (
  <TXText
    numberOfLines={isSet ? 1 : 2}
    type={fontType.BC_14}
    weight={isSet ? FONTS.medium : FONTS.regular}
    color={isSet ? THEME.onWhite.text : THEME.onWhite.faintText}
    style={styles.boxText}
  >
    {content}
  </TXText>
);

const styles = StyleSheet.create({
  note: { backgroundColor: THEME.onWhite.line, borderRadius: normalize(10), padding: normalize(12) },
  box: {
    alignItems: 'center',
    borderColor: THEME.onWhite.line,
    borderRadius: normalize(14),
    borderWidth: 1.5,
    flexDirection: 'row',
    gap: normalize(8),
    height: normalize(54),
    paddingHorizontal: normalize(16),
  },
  boxText: { flex: 1 },
  choose: { justifyContent: 'center', minHeight: 48 },
});
