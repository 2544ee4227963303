import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { updateDialogState } from '@/platform/core/dialogs/dialogActions';
import { type PlatformState, TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { isPaidPlaystoreFlavour } from '@/platform/core/utils/editions';
import { stringFormatting } from '@/platform/core/utils/texts';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { MainButton } from '@/platform/ui/MainButton';
import { VideoPreview } from '@/platform/ui/VideoPreview';
import type { AmountStepProps } from '../stepProps';
import { KnownMethod } from './KnownMethod';

const VIDEO = 'addCashGst';

interface Props {
  step: AmountStepProps;
  isKeyboardVisible: boolean;
  /** The player reads how the amount is made up. */
  breakdownExpanded: boolean;
}

/** The pay button, what it pays with, and what a press declares. */
export function FooterComponent({ step, isKeyboardVisible, breakdownExpanded }: Props) {
  const { amount, isAmountValid, lastPaymentData: method, paymentConfig } = step;
  const restrictedStates = useSelector(({ splashStore }: PlatformState) => splashStore.restrictedStates);
  const video = getConfig('videoComms_config')?.videos?.[VIDEO];
  const play = () =>
    TorvexPlatform.getStoreInstance()?.dispatch(updateDialogState({ type: 'VIDEO_PLAYER', data: { videoId: VIDEO } }));
  return (
    <>
      {video?.enabled && !isKeyboardVisible && !breakdownExpanded && (
        <VideoPreview compact title={video.title} tags={video.tags} thumbnailImage={video.thumbnail} onPress={play} />
      )}
      {method && paymentConfig && (
        <KnownMethod method={method} amount={Number(amount)} paymentConfig={paymentConfig} onChange={step.onContinue} />
      )}
      <MainButton
        title={
          isAmountValid ? stringFormatting(languagesJson.getValue('addCash', 'payAmount'), [Number(amount)]) : 'Pay'
        }
        disabled={!isAmountValid || !step.currentBreakdownDetails}
        isBusy={step.isPaymentStarted}
        onPress={step.onPay}
        testID="onPress_PaymentStarted"
      />
      {!isKeyboardVisible && !isPaidPlaystoreFlavour() && (
        <TXText type={fontType.BC_10} color={THEME.supportingText} style={styles.declaration}>
          {`I’m 18+ and confirm that I’m not playing from ${restrictedStates}.`}
        </TXText>
      )}
    </>
  );
}

const styles = StyleSheet.create({ declaration: { lineHeight: normalize(14), textAlign: 'center' } });
