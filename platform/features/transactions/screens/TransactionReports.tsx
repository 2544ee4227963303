import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { animations } from '@/platform/assets/animations';
import { moreIcons } from '@/platform/assets/moreIcons';
import { currentSession } from '@/platform/core/http/sessionExpiry';
import { getConfig } from '@/platform/core/remoteConfig/getConfig';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { showToastMessage } from '@/platform/core/utils/userMessages';
import { textsOf } from '@/platform/i18n/languagesJson';
import { AutoPlayLottie } from '@/platform/ui/AutoPlayLottie';
import { ErrorLine } from '@/platform/ui/fields/ErrorLine';
import { MainButton } from '@/platform/ui/MainButton';
import { RadioCard } from '@/platform/ui/RadioCard';
import { Screen } from '@/platform/ui/Screen';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { requestTransactionReport } from '../historyCalls';
import { trackTransactionEvent } from '../historyEvents';
import { closeReportSheet } from '../reportSheet';

const text = textsOf('txnsReport');

/** Lets the player choose a period and request a statement of its transactions by email. */
export function TransactionReports({ route, navigation }: ScreenProps<'TransactionReports'>) {
  const [months, setMonths] = useState<number>();
  const [state, setState] = useState<'choosing' | 'requesting' | 'failed' | 'done'>('choosing');
  const isMounted = useIsMounted();
  // The id of a period is its number of months.
  const periods = getConfig('transaction_configs')?.txn_download_duration ?? [];
  const success = stringFormatting(text('modalSuccessText'), [route.params?.userEmailId || text('emailAlt')]);
  const title = textsOf('reportDownload')('txnReport');
  const request = async () => {
    if (!months) return;
    setState('requesting');
    trackTransactionEvent('MPF_REQUEST_REPORT_CLICK', { timeperiod: months });
    const session = currentSession();
    const isAccepted = await requestTransactionReport(months);
    if (session !== currentSession()) return;
    if (isAccepted) {
      // The history behind this screen would otherwise open its sheet of reports again when the player returns.
      closeReportSheet();
      trackTransactionEvent('MPF_REQUEST_REPORT_SUCCESS_MODAL');
    }
    if (isMounted.current) setState(isAccepted ? 'done' : 'failed');
    else showToastMessage(isAccepted ? success : `${title}: ${text('requestReportError')}`, true, true);
  };
  if (state === 'done') {
    return (
      <Screen
        title={title}
        onBack={navigation.goBack}
        footer={<MainButton title={text('modalSuccessBtnText')} onPress={navigation.goBack} />}
      >
        <View style={styles.done}>
          <AutoPlayLottie autoPlay loop={false} source={animations.success} style={styles.animation} />
          <TXText type={fontType.BC_16} style={styles.centred}>
            {success}
          </TXText>
        </View>
      </Screen>
    );
  }
  const isRequesting = state === 'requesting';
  return (
    <Screen
      title={title}
      onBack={navigation.goBack}
      footer={
        <>
          {state === 'failed' ? (
            <ErrorLine text={text('requestReportError')} />
          ) : (
            <TXText type={fontType.BC_12} color={THEME.supportingText}>
              {text('modalInfoText')}
            </TXText>
          )}
          <MainButton
            title={text('modalRequestBtnText')}
            icon={moreIcons['paper-plane-tilt-fill']}
            isBusy={isRequesting}
            disabled={!months}
            onPress={() => void request()}
          />
        </>
      }
    >
      <View role="radiogroup" style={styles.periods}>
        {periods.map(({ id, text: period }) => (
          <RadioCard
            key={id}
            title={period}
            isChosen={id === months}
            onPress={isRequesting ? undefined : () => setMonths(id === months ? undefined : id)}
          />
        ))}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  periods: { gap: normalize(8) },
  done: { alignItems: 'center', flexGrow: 1, gap: normalize(20), justifyContent: 'center' },
  animation: { height: normalize(88), width: normalize(88) },
  centred: { textAlign: 'center' },
});
