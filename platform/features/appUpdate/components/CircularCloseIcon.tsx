import { Circle, Path, Svg, type SvgProps } from 'react-native-svg';

export const CircularCloseIcon = (props: SvgProps) => (
  <Svg aria-hidden width={34} height={34} viewBox="0 0 34 34" fill="none" {...props}>
    <Circle cx={17} cy={17} r={17} fill="#FFFFFF" />
    <Path d="M11.4 11.4L22.6 22.6M22.6 11.4L11.4 22.6" stroke="#41465D" strokeWidth={2} />
  </Svg>
);
