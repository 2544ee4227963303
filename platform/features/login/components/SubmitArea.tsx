import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradientButtonWithLoader } from '@/platform/ui/GradientButtonWithLoader';
import { formStyles, SPINNER_COLOR } from './formStyles';

interface Props {
  /** What went wrong last; "" for nothing. */
  errorText: string;
  label: string;
  isDisabled: boolean;
  isLoading: boolean;
  onSubmit: () => void;
  testID: string;
}

/** How each form of the login ends: the last failure, if there is one, and the button. */
export const SubmitArea = ({ errorText, label, isDisabled, isLoading, onSubmit, testID }: Props) => (
  <>
    {errorText !== '' && (
      <TXText role="alert" type={fontType.BC_12} style={formStyles.error}>
        {errorText}
      </TXText>
    )}
    <GradientButtonWithLoader
      buttonLabel={label}
      onButtonPress={onSubmit}
      disabled={isDisabled}
      showLoader={isLoading}
      loaderColor={SPINNER_COLOR}
      enabledGradientArray={['#01C981', '#009C4D']}
      disableGradientArray={['#01C981aa', '#009C4Daa']}
      customButtonContainerStyle={formStyles.button}
      customDisabledLabelStyle={formStyles.disabledLabel}
      testID={testID}
    />
  </>
);
