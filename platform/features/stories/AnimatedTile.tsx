import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openPlatformDialog } from '@/platform/core/dialogs/openPlatformDialog';
import { navigate } from '@/platform/core/navigation';
import { StoryRoutes } from '@/platform/core/routes/PlatformRoutes';
import { normalize, portraitHeight, portraitWidth } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { Icon } from '@/platform/ui/Icon';
import { Image } from '@/platform/ui/Image';
import { MovableView } from '@/platform/ui/MovableView';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import {
  CLICK_TYPE,
  canTileBeDisplayed,
  getOnClickType,
  getTileLink,
  getVideoId,
  markClosedInSession,
} from './storyRules';
import { trackTileEvent } from './tileEvents';

const TILE_SIZE = { height: normalize(160), width: normalize(120) };

interface Props {
  /** The key of the tile in the configuration, such as "gameLobby". */
  source: string;
  /** Called instead of opening the stories or the video. */
  onPress?: () => void;
  onClosePressed?: () => void;
  shouldTileBeMovable?: boolean;
  /** The initial position. */
  positionX: number;
  positionY: number;
  /** The tile can't be moved beyond these edges. */
  minX?: number;
  minY?: number;
  maxX?: number;
  maxY?: number;
}

/** An animated picture over the lobby that opens stories or a video. Not related to the tiles of battles. */
export const AnimatedTile = memo((props: Props) => {
  const { source, onPress, onClosePressed, shouldTileBeMovable = false, positionX, positionY } = props;
  const { minX = 0, minY = 0, maxX = portraitWidth, maxY = portraitHeight } = props;
  const isVisible = useIsVisible(source);
  if (!isVisible) return null;
  const open = () => {
    trackTileEvent('CLICK', source);
    if (onPress) onPress();
    else if (getOnClickType(source) === CLICK_TYPE.story) navigate(StoryRoutes.STORY_SCREEN.mobileRoute, { source });
    else openPlatformDialog('VIDEO_PLAYER', { videoId: getVideoId(source) });
  };
  const close = () => {
    markClosedInSession(source);
    trackTileEvent('CLOSE', source);
    onClosePressed?.();
  };
  return (
    <MovableView
      disabled={!shouldTileBeMovable}
      x={positionX}
      y={positionY}
      minX={minX}
      minY={minY}
      maxX={maxX - TILE_SIZE.width}
      maxY={maxY - TILE_SIZE.height}
      style={TILE_SIZE}
    >
      <View style={styles.card}>
        <OpacitySurface aria-label="Stories" activeOpacity={0.9} onPress={open} style={styles.touch}>
          <Image source={{ uri: getTileLink(source) }} aria-hidden style={styles.picture} />
          <View style={styles.expand}>
            <Icon name="arrow-up-right" size={normalize(16)} />
          </View>
        </OpacitySurface>
        <OpacitySurface aria-label="Close" onPress={close} style={styles.close}>
          <View style={styles.disc}>
            <Icon name="x" size={normalize(14)} />
          </View>
        </OpacitySurface>
      </View>
    </MovableView>
  );
});

function useIsVisible(source: string): boolean {
  const [visibleSource, setVisibleSource] = useState('');
  useEffect(() => {
    if (!source) return;
    let isCurrent = true;
    canTileBeDisplayed(source).then(
      (isAllowed) => {
        if (!isAllowed || !isCurrent) return;
        setVisibleSource(source);
        trackTileEvent('VISIBLE', source);
      },
      // Fails for invalid settings, such as a date that is not a text. The tile then stays hidden.
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [source]);
  return visibleSource !== '' && visibleSource === source;
}

const DISC_SIZE = normalize(26);
const MARGIN = normalize(4);
/** Larger than the visible icon, so that it is easy to tap. */
const CLOSE_TOUCH = normalize(44);

const styles = StyleSheet.create({
  card: { ...TILE_SIZE, backgroundColor: THEME.sheet, borderRadius: normalize(10), overflow: 'hidden' },
  touch: { flex: 1 },
  picture: { ...TILE_SIZE },
  close: { height: CLOSE_TOUCH, left: 0, padding: MARGIN, position: 'absolute', top: 0, width: CLOSE_TOUCH },
  disc: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
    borderRadius: DISC_SIZE / 2,
    height: DISC_SIZE,
    justifyContent: 'center',
    width: DISC_SIZE,
  },
  expand: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
    borderRadius: DISC_SIZE / 2,
    height: DISC_SIZE,
    justifyContent: 'center',
    position: 'absolute',
    right: MARGIN,
    top: MARGIN,
    width: DISC_SIZE,
  },
});
