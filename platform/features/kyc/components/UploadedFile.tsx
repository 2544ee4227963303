import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { icons } from '@/platform/assets/icons';
import { moreIcons } from '@/platform/assets/moreIcons';
import { COLORS } from '@/platform/core/identity/COLORS';
import type { DocumentDetails } from '@/platform/core/identity/documentPickers';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize, SCREEN_HEIGHT } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradientFill } from '@/platform/ui/GradientFill';
import { IconShape } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MainButton } from '@/platform/ui/MainButton';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import type { KycDocument } from '../calls';
import { pictureOpened, retakePressed } from '../events';
import { UploadPanOptionsModal } from './UploadPANOptions';

export const isPicture = ({ type }: DocumentDetails) => type.includes('image');

/** Shows the file with the player's PAN card: a picture that can be enlarged, or the file's name. */
export function GetUploadedFile({ document }: { document: DocumentDetails }) {
  const [isOpen, setOpen] = useState(false);
  if (!isPicture(document)) return <UploadedDocument document={document} />;
  const open = () => {
    setOpen(true);
    pictureOpened();
  };
  return (
    <>
      <OpacitySurface aria-label="Open the picture" onPress={open}>
        <Image source={{ uri: document.uri }} resizeMode="contain" style={styles.picture} />
      </OpacitySurface>
      {isOpen && <ViewDocument uri={document.uri} onClose={() => setOpen(false)} />}
    </>
  );
}

const UploadedDocument = ({ document: { name, type } }: { document: DocumentDetails }) => (
  <View style={styles.file}>
    <GradientFill colors={COLORS.boxGradient} />
    <TXText type={fontType.BC_12} color={COLORS.white50}>
      File Uploaded
    </TXText>
    <View style={styles.fileName}>
      <IconShape
        shape={type.includes('pdf') ? moreIcons['file-pdf'] : icons['file-text']}
        size={normalize(20)}
        color={COLORS.bittersweet}
      />
      <TXText type={fontType.BC_14} weight={FONTS.semiBold} numberOfLines={1} style={styles.name}>
        {name}
      </TXText>
    </View>
  </View>
);

const ViewDocument = ({ uri, onClose }: { uri: string; onClose: () => void }) => (
  <BottomSheet closable onDismiss={onClose} style={styles.sheet}>
    <Image source={{ uri }} resizeMode="contain" style={styles.large} />
  </BottomSheet>
);

interface RetakeProps {
  document: DocumentDetails;
  statusDocuments?: KycDocument[];
  isQuiet?: boolean;
}

export function RetakeButton({ document, statusDocuments, isQuiet }: RetakeProps) {
  const [isOpen, setOpen] = useState(false);
  const open = () => {
    setOpen(true);
    retakePressed();
  };
  return (
    <>
      <MainButton
        icon={moreIcons['arrow-clockwise']}
        title={isPicture(document) ? 'Retake Photo' : 'Re-Upload'}
        isQuiet={isQuiet}
        onPress={open}
      />
      {isOpen && <UploadPanOptionsModal statusDocuments={statusDocuments} onClose={() => setOpen(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  picture: { aspectRatio: 1.608, backgroundColor: COLORS.white10, borderRadius: normalize(12), width: '100%' },
  file: {
    borderColor: COLORS.border,
    borderRadius: normalize(12),
    borderWidth: 1,
    gap: normalize(4),
    overflow: 'hidden',
    padding: normalize(16),
  },
  fileName: { alignItems: 'center', flexDirection: 'row', gap: normalize(8) },
  name: { flex: 1 },
  sheet: {
    backgroundColor: COLORS.white,
    borderTopLeftRadius: normalize(16),
    borderTopRightRadius: normalize(16),
    padding: normalize(16),
  },
  large: { height: (SCREEN_HEIGHT * 2) / 3, width: '100%' },
});
