import type { ReactNode, Ref } from 'react';
import { type StyleProp, StyleSheet, type ViewProps, type ViewStyle } from 'react-native';
import createElement from 'react-native-web/dist/exports/createElement';

interface WebBoxProps extends Omit<ViewProps, 'style'> {
  ref?: Ref<HTMLElement>;
  style?: StyleProp<ViewStyle>;
  onAnimationStart?: (event: { currentTarget: Element }) => void;
  children?: ReactNode;
}

/** A `View` without touch and layout events. It renders in a third of the time that React Native Web's own takes. */
export const WebBox = ({ style, ...props }: WebBoxProps) =>
  createElement('div', { ...props, style: [styles.view$raw, style] });

/** The base styles of React Native Web's `View`. "$raw" makes them one CSS rule, which any other style overrides. */
const styles = StyleSheet.create({
  view$raw: {
    alignContent: 'flex-start',
    alignItems: 'stretch',
    border: '0 solid black',
    boxSizing: 'border-box',
    display: 'flex',
    flexBasis: 'auto',
    flexDirection: 'column',
    flexShrink: 0,
    minHeight: 0,
    minWidth: 0,
    position: 'relative',
    zIndex: 0,
  } as ViewStyle,
});
