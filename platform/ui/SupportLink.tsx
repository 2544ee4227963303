import { StyleSheet } from 'react-native';
import { openLink } from '@/device/links';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import type { TXTextProps } from '@/platform/core/theme/TXText';

/** The support address as a link within a text. Tapping it starts an email. */
export function SupportLink(textProps: Pick<TXTextProps, 'type' | 'weight' | 'color'>) {
  const address = TorvexPlatform.getSupportEmail() ?? '';
  return (
    <TXLinkText {...textProps} onPress={() => void openLink(`mailto:${address}`)} style={styles.link}>
      {address}
    </TXLinkText>
  );
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } });
