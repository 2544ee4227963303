import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { HeaderType } from '@/platform/core/constants';
import { FrameHeader, type FrameHeaderProps } from './headers/FrameHeader';
import { VellionHeader, type VellionHeaderProps } from './headers/VellionHeader';
import { Loader } from './Loader';

interface Props {
  /** `FrameHeader` by default. The affiliate programme has a header of its own, `VellionHeader`. */
  headerType?: (typeof HeaderType)[keyof typeof HeaderType];
  /** The header's props. Without them there is no header. */
  headerInfo?: FrameHeaderProps & VellionHeaderProps;
  isLoading?: boolean;
  /** Shows no loader, whatever `isLoading` says. */
  doNotShowLoader?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** An older layout for screens: a header, the content, and a loader that covers both. New screens use `Screen`. */
export function MainView({ headerType, headerInfo, isLoading, doNotShowLoader, style, children }: Props) {
  const Header = getHeaderComponent(headerType);
  return (
    <View style={style}>
      {!doNotShowLoader && <Loader isLoading={isLoading} />}
      {Header && headerInfo && <Header {...headerInfo} />}
      {children}
    </View>
  );
}

export function getHeaderComponent(headerType?: Props['headerType']) {
  if (headerType === HeaderType.NONE) return null;
  return headerType === HeaderType.VELLION_HEADER ? VellionHeader : FrameHeader;
}
