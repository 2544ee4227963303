import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AnimatedView } from '@/device/AnimatedView';
import { appWindow } from '@/device/window';
import type { DialogProps } from '@/platform/core/dialogs/DialogGroup';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { fadingIn } from '@/platform/ui/popups/fadingIn';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';
import { videoClosed, videoOpened } from './events';
import { VideoPlayer } from './VideoPlayer';
import { getDetailsInFormat } from './videoDetails';

export interface VideoDialog {
  /** The app's own name for the video, such as "walletTds": a key of the remote configuration. */
  videoId: string;
  /** Called once, however the dialog was closed. */
  onCloseCallback?: () => void;
}

/** Plays an explainer video over the app, in the language that the player selects. */
export function VideoModal({ data, onClose }: DialogProps<VideoDialog>) {
  const { videoId, onCloseCallback } = data;
  const [{ videoIds, languages }] = useState(() => getDetailsInFormat(videoId));
  const [selectedIndex, setSelectedIndex] = useState(0);
  // Read once, so that the player keeps its size if the phone is turned while the video plays.
  const [isPortrait] = useState(() => {
    const { width, height } = appWindow();
    return height > width;
  });
  const { top, bottom } = useSafeAreaInsets();
  const handleOpen = useEffectEvent(() => videoOpened(videoId, videoIds[0]));
  const handleClose = useEffectEvent(() => {
    videoClosed(videoId);
    onCloseCallback?.();
  });
  useEffect(() => {
    handleOpen();
    return () => handleClose();
  }, []);
  return (
    <PopupWindow onLeave={onClose}>
      <AnimatedView motion={fadingIn} style={styles.backdrop} />
      <ScrollView contentContainerStyle={[styles.page, { paddingBottom: bottom, paddingTop: top }]}>
        <OpacitySurface aria-label="Close" onPress={onClose} style={styles.close}>
          <Icon name="x" size={normalize(24)} />
        </OpacitySurface>
        <LanguageSection languages={languages} selectedIndex={selectedIndex} onSelect={setSelectedIndex} />
        <VideoPlayer key={selectedIndex} videoId={videoIds[selectedIndex]} portrait={isPortrait} />
      </ScrollView>
    </PopupWindow>
  );
}

interface LanguageProps {
  languages: readonly string[];
  selectedIndex: number;
  onSelect: (index: number) => void;
}

function LanguageSection({ languages, selectedIndex, onSelect }: LanguageProps) {
  if (languages.length < 2) return null;
  return (
    <ScrollView role="tablist" horizontal showsHorizontalScrollIndicator={false} style={styles.languages}>
      {languages.map((language, index) => (
        <OpacitySurface
          key={language}
          role="tab"
          aria-selected={index === selectedIndex}
          onPress={() => onSelect(index)}
          style={[styles.language, index !== selectedIndex && styles.unselected]}
        >
          <TXText type={fontType.BC_14}>{language}</TXText>
        </OpacitySurface>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.9)', pointerEvents: 'none' },
  page: { flexGrow: 1, gap: normalize(4), justifyContent: 'center' },
  close: { alignItems: 'center', alignSelf: 'flex-end', height: 48, justifyContent: 'center', width: normalize(56) },
  languages: { flexGrow: 0, paddingHorizontal: normalize(10) },
  language: {
    alignItems: 'center',
    borderBottomColor: THEME.text,
    borderBottomWidth: 2,
    justifyContent: 'center',
    minHeight: 44,
    minWidth: normalize(60),
    paddingHorizontal: normalize(12),
  },
  unselected: { opacity: 0.4 },
});
