import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { icons } from '@/platform/assets/icons';
import type { PlatformState } from '@/platform/core/registry/TorvexPlatform';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Icon } from '@/platform/ui/Icon';
import { MainButton } from '@/platform/ui/MainButton';
import { NudgeBlock } from '@/platform/ui/NudgeBlock';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { RadioCard } from '@/platform/ui/RadioCard';
import { Screen } from '@/platform/ui/Screen';
import { Shimmer } from '@/platform/ui/Shimmer';
import { hideTdsInfoBox } from '../../transactions/txnActions';
import { getFinancialYear, getQuarterInterval, getQuarterText } from '../financialYear';
import { useCertificates } from '../useCertificates';

const text = textsOf('myTransactions');

const QUARTERS = [0, 1, 2, 3];

/** Offers certificates of the deducted tax for download, one per quarter. The arrows change the year. */
export function TDSCertificateReports({ navigation }: ScreenProps<'TdsCertificateReports'>) {
  const certificates = useCertificates();
  const { state, year, quarters, quarter, isBusy, reload, toEarlier, toLater, choose, download } = certificates;
  const hasCertificates = quarters.some(Boolean);
  return (
    <Screen
      title={text('tdsCertificate')}
      onBack={navigation.goBack}
      refresh={{ isRunning: state === 'loading', start: reload }}
      footer={
        hasCertificates && (
          <MainButton
            title={text('downloadCertificate')}
            icon={icons['download-simple']}
            isBusy={isBusy}
            disabled={quarter === undefined}
            onPress={() => void download()}
          />
        )
      }
    >
      <View style={styles.years}>
        {state === 'loading' ? (
          <Shimmer width="100%" height={40} style={styles.placeholder} containerStyle={styles.yearPlaceholder} />
        ) : (
          <>
            <Arrow label="Earlier year" pointsLeft onPress={toEarlier} />
            <TXText role="heading" type={fontType.BC_16} weight={FONTS.semiBold}>
              {getFinancialYear(year)}
            </TXText>
            <Arrow label="Later year" onPress={toLater} />
          </>
        )}
      </View>
      <InfoBox />
      {state === 'loading' && (
        <View style={styles.quarters}>
          {QUARTERS.map((index) => (
            <Shimmer key={index} width="100%" height={normalize(62)} style={styles.placeholder} />
          ))}
        </View>
      )}
      {state === 'failed' && (
        <ApiFailed title={text('tdsCertificateError').trim()} retryTitle={text('tryAgain')} onRetry={reload} />
      )}
      {state === 'shown' && !hasCertificates && (
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.none}>
          {text('noTdsCertificate')}
        </TXText>
      )}
      {hasCertificates && (
        <View role="radiogroup" style={styles.quarters}>
          {quarters.map((isAvailable, index) => (
            <RadioCard
              key={getQuarterText(index)}
              title={getQuarterText(index)}
              text={getQuarterInterval(index, year ?? 0)}
              isChosen={index === quarter}
              disabled={!isAvailable}
              onPress={isBusy ? undefined : () => choose(index)}
            />
          ))}
        </View>
      )}
    </Screen>
  );
}

function InfoBox() {
  const dispatch = useDispatch();
  const isShown = useSelector(({ txnStore }: PlatformState) => txnStore.showTdsInfoBox);
  if (!isShown) return null;
  return <NudgeBlock icon="info" body={text('tdsCertificateInfo')} onClose={() => dispatch(hideTdsInfoBox())} />;
}

interface ArrowProps {
  label: string;
  pointsLeft?: boolean;
  onPress?: () => void;
}

const Arrow = ({ label, pointsLeft, onPress }: ArrowProps) => (
  <OpacitySurface
    aria-label={label}
    disabled={!onPress}
    onPress={onPress}
    style={[styles.arrow, !onPress && styles.faint]}
  >
    <View style={pointsLeft && styles.turned}>
      <Icon name="caret-right" size={normalize(20)} />
    </View>
  </OpacitySurface>
);

const styles = StyleSheet.create({
  years: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', minHeight: 48 },
  yearPlaceholder: { flex: 1 },
  arrow: { alignItems: 'center', height: 48, justifyContent: 'center', width: 48 },
  turned: { transform: [{ rotate: '180deg' }] },
  faint: { opacity: 0.4 },
  placeholder: { borderRadius: normalize(12) },
  none: { flexGrow: 1, paddingVertical: normalize(64), textAlign: 'center' },
  quarters: { gap: normalize(8) },
});
