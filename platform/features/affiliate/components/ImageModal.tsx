/*
 * Covers the screen with one picture and moves between three states: loading, shown and failed.
 * The picture's own load and error events drive the changes. A failure removes the picture, and a
 * retry goes back to loading, which mounts a new one and so starts another attempt.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { Image } from '@/platform/ui/Image';
import { Loader } from '@/platform/ui/Loader';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { PopupWindow } from '@/platform/ui/popups/PopupWindow';

/** Shows the picture of an affiliate's document full-screen. A tap closes it. */
export function ImageModal({ image, closeModal }: { image: string; closeModal: () => void }) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  return (
    <PopupWindow onLeave={closeModal}>
      <View style={styles.page}>
        <OpacitySurface aria-label="Close" activeOpacity={1} onPress={closeModal} style={styles.surface}>
          {state !== 'failed' && (
            <Image
              source={{ uri: image }}
              alt=""
              resizeMode="contain"
              onLoad={() => setState('shown')}
              onError={() => setState('failed')}
              style={styles.image}
            />
          )}
        </OpacitySurface>
        {state === 'failed' && <ApiFailed onRetry={() => setState('loading')} />}
        <Loader isLoading={state === 'loading'} customStyle={styles.loader} />
      </View>
    </PopupWindow>
  );
}

/**
 * The loader lies above the surface that closes the window. Without `pointerEvents: 'none'` it
 * could catch taps, and the user couldn't close the window while the picture loads.
 */
const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, backgroundColor: THEME.page },
  surface: { ...StyleSheet.absoluteFill, padding: normalize(16) },
  image: { borderRadius: normalize(8), flex: 1 },
  loader: { pointerEvents: 'none' },
});
