/*
 * A sheet with an example picture and two numbered instructions. The main button and the sheet's
 * own way of closing call the same `onClose`, so the parent can't tell them apart.
 */
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson, textsOf } from '@/platform/i18n/languagesJson';
import { CdnImages } from '@/platform/ui/CdnImages';
import { Image } from '@/platform/ui/Image';
import { Sheet } from '@/platform/ui/popups/Sheet';

const text = textsOf('addressVerification');

/** Shows how to photograph the voter ID. */
export const VoterGuidelinesModal = ({ onClose }: { onClose: () => void }) => (
  <Sheet
    title={text('guidelineTitle')}
    main={{ title: languagesJson.getValue('withdrawCash', 'okText'), onPress: onClose }}
    onClose={onClose}
  >
    <Image source={{ uri: CdnImages.voterIdGuidelines }} aria-hidden resizeMode="contain" style={styles.picture} />
    {(['guide1', 'guide2'] as const).map((guide, index) => (
      <View key={guide} style={styles.line}>
        <TXText type={fontType.BC_14} color={THEME.supportingText}>{`${index + 1}.`}</TXText>
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
          {text(guide)}
        </TXText>
      </View>
    ))}
  </Sheet>
);

/**
 * The fixed aspect ratio gives the picture its height before it has loaded, so the instructions
 * below don't jump. `text` takes the rest of the line, which makes long instructions wrap beside
 * their number instead of below it.
 */
const styles = StyleSheet.create({
  picture: { aspectRatio: 328 / 240, width: '100%' },
  line: { flexDirection: 'row', gap: normalize(8) },
  text: { flex: 1 },
});
