/*
 * A sheet with one button for each way to add a picture of the voter ID, followed by the size
 * limit and a note on security. It reports its own opening and dismissal to analytics. A choice is
 * only handed to the parent through `onPick`, which is also responsible for closing the sheet and
 * for tracking that option.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { stringFormatting } from '@/platform/core/utils/texts';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { MoreIcon } from '@/platform/ui/MoreIcon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { Sheet } from '@/platform/ui/popups/Sheet';
import { MAX_FILE_MIB } from '@/protocol/MAX_FILE_MIB';
import { type UploadEventParams, uploadOptionPressed, uploadSheetOpened } from '../events';
import type { PickSource, Side } from '../useVoterUpload';
import { EncryptedAndSecure } from './EncryptedAndSecure';

const text = textsOf('addressVerification');
/**
 * The titles of the sources come from this other group of texts, the remaining ones from
 * `addressVerification`.
 */
const kycText = textsOf('KYCNew');

/**
 * `source` is what `onPick` receives, and `title` is a text key. `as const` keeps both as literal
 * types, so the compiler checks them against `PickSource` and the known keys.
 */
const SOURCES = [
  { source: 'takePhoto', title: 'takePhoto', icon: <MoreIcon name="camera" size={normalize(22)} /> },
  { source: 'imageGallery', title: 'uploadGallery', icon: <MoreIcon name="image" size={normalize(22)} /> },
  { source: 'file', title: 'uploadDoc', icon: <Icon name="file-text" size={normalize(22)} /> },
] as const;

interface Props {
  side: Side;
  eventParams: UploadEventParams;
  onPick: (source: PickSource) => void;
  onClose: () => void;
}

/** Asks whether to take a photo of one side of the voter ID, or to choose an image or a file. */
export function UploadVoterIdModal({ side, eventParams, onPick, onClose }: Props) {
  // An effect event reads the current `eventParams` without being a dependency, so the opening is
  // tracked when the sheet mounts and not again when the parent passes a new object.
  const trackOpened = useEffectEvent(() => uploadSheetOpened(eventParams));
  useEffect(() => trackOpened(), []);
  // Runs only if the sheet is closed without a choice.
  const dismiss = () => {
    onClose();
    uploadOptionPressed('dismiss', eventParams);
  };
  return (
    <Sheet title={text(side === 'back' ? 'uploadBack' : 'uploadFront')} onClose={dismiss}>
      {SOURCES.map(({ source, title, icon }) => (
        <OpacitySurface key={source} onPress={() => onPick(source)} style={styles.source}>
          {icon}
          <TXText type={fontType.BC_14}>{kycText(title)}</TXText>
        </OpacitySurface>
      ))}
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.note}>
        {stringFormatting(text('uploadGuideline'), [MAX_FILE_MIB])}
      </TXText>
      <EncryptedAndSecure />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  source: {
    alignItems: 'center',
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(12),
    justifyContent: 'center',
    minHeight: normalize(50),
  },
  note: { textAlign: 'center' },
});
