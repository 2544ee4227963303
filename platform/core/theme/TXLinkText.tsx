import { TXText, type TXTextProps } from './TXText';

/** A text that works as a link. */
export function TXLinkText(props: TXTextProps) {
  return <TXText role="link" {...props} />;
}
