import { textsOf } from '@/platform/i18n/languagesJson';
import { FormTextField } from './FormTextField';
import type { Application } from './useApplication';

const text = textsOf('influencerProfileForm');
const MAX_CODE_LENGTH = 15;

/** The step of the affiliate's application that asks for name, e-mail address and the code for future followers. */
export const ProfileForm = ({ application }: { application: Application }) => (
  <>
    <FormTextField
      application={application}
      field="affliateEntityName"
      next="email"
      title={text('name')}
      placeholder={text('namePlaceholder')}
      error={text('nameError')}
    />
    <FormTextField
      application={application}
      field="email"
      next="referralPromoCode"
      kind="mail"
      title={text('emailTitle')}
      placeholder={text('emailPlaceholder')}
      error={text('emailError')}
    />
    <FormTextField
      application={application}
      field="referralPromoCode"
      kind="code"
      maxLength={MAX_CODE_LENGTH}
      title={text('referTitle')}
      subTitle={text('referSubtitle')}
      placeholder={text('referPlaceholder')}
      error={text('referError')}
    />
  </>
);
