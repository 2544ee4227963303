import { TXText, type TXTextProps } from './TXText';

/** A text that can be pressed. */
export function TXLinkText(props: TXTextProps) {
  return <TXText role="link" {...props} />;
}
