import { Circle, Path, Svg, type SvgProps } from 'react-native-svg';

/** A white cross in a ring, for popups and banners that can be closed. */
export function CloseIcon(props: SvgProps) {
  return (
    <Svg aria-hidden width={38} height={38} viewBox="0 0 38 38" fill="none" {...props}>
      <Circle cx={19} cy={19} r={18} stroke="#FFFFFF" strokeWidth={1.5} />
      <Path d="M13 13L25 25M25 13L13 25" stroke="#FFFFFF" strokeWidth={1.9} strokeLinecap="round" />
    </Svg>
  );
}
