import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/identity/COLORS';
import { navigate } from '@/platform/core/navigation';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { type CdnImage, CdnImages } from '@/platform/ui/CdnImages';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { Screen } from '@/platform/ui/Screen';
import { useScreenBackKey } from '@/platform/ui/useScreenBackKey';
import { InfoBox } from '../components/InfoBox';
import { SecureInfo } from '../components/SecureInfo';
import { GetUploadedFile, isPicture, RetakeButton } from '../components/UploadedFile';
import { useRefreshIndicator } from '../useRefreshIndicator';

/** Pictures of a good card, and of what is wrong with others. The last one is a card below a reflection. */
const SAMPLES: { label: string; pictures: CdnImage[]; isGood?: boolean; isCut?: boolean }[] = [
  { label: 'Good', pictures: ['good_pan_image'], isGood: true },
  { label: 'Not cut', pictures: ['cut_pan_image'], isCut: true },
  { label: 'Not blurry', pictures: ['blurry_pan_image'] },
  { label: 'Not reflective', pictures: ['good_pan_image', 'reflection'] },
];

const GUIDELINES: [text: string, isGood: boolean][] = [
  ['Government Issued', true],
  ['Original full-size, unedited documents', true],
  ['Readable, well-lit, coloured images', true],
  ['No Black and white images', false],
  ['No edited or expired documents', false],
  ['No password protected file', false],
];

const openKycPage = () => navigate('KycUpdate');

/** Explains why a file can't be used as a picture of a PAN card, and what is accepted. */
export function PANRecheck({ route }: ScreenProps<'PanRecheck'>) {
  const { document, message, statusDocuments } = route.params;
  const refresh = useRefreshIndicator();
  useScreenBackKey(openKycPage);
  return (
    <Screen
      title={isPicture(document) ? 'Re-Check Image' : 'Re-Check File'}
      onBack={openKycPage}
      headerEnd={<SecureInfo />}
      refresh={refresh}
      footer={<RetakeButton document={document} statusDocuments={statusDocuments} />}
    >
      <GetUploadedFile document={document} />
      <InfoBox isError title={message} color={COLORS.red2} backgroundColor={COLORS.bittersweet10} />
      <TXText type={fontType.BC_12} color={COLORS.white50}>
        Ensure the following guidelines are met.
      </TXText>
      <View style={styles.samples}>
        {SAMPLES.map(({ label, pictures, isGood = false, isCut }) => (
          <View key={label} style={styles.sample}>
            <View style={styles.tile}>
              {pictures.map((picture) => (
                <Image
                  key={picture}
                  source={{ uri: CdnImages[picture] }}
                  aria-hidden
                  resizeMode="contain"
                  style={[styles.card, isCut && styles.cut]}
                />
              ))}
              <View style={styles.mark}>
                <Mark isGood={isGood} />
              </View>
            </View>
            <TXText type={fontType.BC_10} style={styles.label}>
              {label}
            </TXText>
          </View>
        ))}
      </View>
      <View style={styles.lines}>
        {GUIDELINES.map(([text, isGood]) => (
          <View key={text} style={styles.line}>
            <Icon
              name={isGood ? 'check' : 'x'}
              size={normalize(14)}
              color={isGood ? COLORS.christi : COLORS.bittersweet}
            />
            <TXText type={fontType.BC_12} color={COLORS.white50}>
              {text}
            </TXText>
          </View>
        ))}
      </View>
    </Screen>
  );
}

const Mark = ({ isGood }: { isGood: boolean }) => (
  <Icon
    name={isGood ? 'check-circle-fill' : 'x-circle-fill'}
    size={normalize(18)}
    color={isGood ? '#12B76A' : '#F23B4B'}
  />
);

const TILE = normalize(72);
const styles = StyleSheet.create({
  samples: { flexDirection: 'row', justifyContent: 'space-between' },
  sample: { alignItems: 'center', gap: normalize(12), width: TILE },
  tile: {
    alignItems: 'center',
    backgroundColor: '#E9E7F1',
    borderRadius: normalize(8),
    height: normalize(56),
    justifyContent: 'center',
    width: TILE,
  },
  card: { height: normalize(40), position: 'absolute', width: normalize(58) },
  // The tile's edge seems to cut off the card.
  cut: { right: 0 },
  mark: { backgroundColor: COLORS.white, borderRadius: normalize(9), bottom: -normalize(9), position: 'absolute' },
  label: { textAlign: 'center' },
  lines: { gap: normalize(8) },
  line: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
});
