import { type ReactNode, useState } from 'react';
import {
  PanResponder,
  type PanResponderGestureState,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { dragSurface } from '@/device/dragSurface';
import { normalize, portraitHeight, portraitWidth } from '@/platform/core/theme/normalize';

/** A touch that moves less than this is a tap. */
const THRESHOLD = normalize(10);

interface MovableBounds {
  minX?: number;
  maxX?: number;
  minY?: number;
  maxY?: number;
}

interface Props extends MovableBounds {
  /** The initial position. Later changes to it or to the bounds are ignored. */
  x?: number;
  y?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const within = (value: number, min: number, max: number) => Math.max(min, Math.min(max, value));

/** A floating view that can be dragged and stays where it is dropped. */
export function MovableView({ disabled = false, style, children, ...start }: Props) {
  const [place, setPlace] = useState({ x: start.x ?? 0, y: start.y ?? 0 });
  const [isMoving, setIsMoving] = useState(false);
  const [{ panHandlers }] = useState(() => {
    const { minX = 0, maxX = portraitWidth, minY = 0, maxY = portraitHeight } = start;
    let origin = place;
    let down = { x: 0, y: 0 };
    // The drag starts beyond the threshold. Include the way from `down` to `x0`, `y0`, which is long in a quick swipe.
    const placeAt = ({ x0, y0, dx, dy }: PanResponderGestureState) => ({
      x: within(origin.x + x0 - down.x + dx, minX, maxX),
      y: within(origin.y + y0 - down.y + dy, minY, maxY),
    });
    const isMove = (_event: unknown, { dx, dy }: PanResponderGestureState) =>
      Math.max(Math.abs(dx), Math.abs(dy)) >= THRESHOLD;
    const end = (_event: unknown, move: PanResponderGestureState) => {
      origin = placeAt(move);
      setIsMoving(false);
    };
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: ({ nativeEvent }) => {
        down = { x: nativeEvent.pageX, y: nativeEvent.pageY };
        return false;
      },
      onMoveShouldSetPanResponder: isMove,
      onMoveShouldSetPanResponderCapture: isMove,
      onPanResponderGrant: (_event, move) => {
        setIsMoving(true);
        setPlace(placeAt(move));
      },
      onPanResponderMove: (_event, move) => setPlace(placeAt(move)),
      onPanResponderRelease: end,
      onPanResponderTerminate: end,
      onPanResponderTerminationRequest: () => false,
    });
  });
  return (
    <View {...(!disabled && panHandlers)} style={[styles.movable, dragSurface, style, { left: place.x, top: place.y }]}>
      {/* Otherwise releasing the drag would press the button under the finger. */}
      <View collapsable={false} style={isMoving && styles.untouchable}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  movable: { position: 'absolute', zIndex: 1 },
  untouchable: { pointerEvents: 'none' },
});
