import { StyleSheet } from 'react-native';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { TXLinkText } from '@/platform/core/theme/TXLinkText';
import type { TXTextProps } from '@/platform/core/theme/TXText';
import { copyWithMessage, openContact } from '@/platform/core/utils/openContact';

/** The support address as a link within a text. Tapping it starts an email. On phones, a long press copies it. */
export function SupportLink(textProps: Pick<TXTextProps, 'type' | 'weight' | 'color'>) {
  const address = TorvexPlatform.getSupportEmail() ?? '';
  return (
    <TXLinkText
      {...textProps}
      onPress={() => void openContact('mailto', address)}
      onLongPress={() => void copyWithMessage(address)}
      style={styles.link}
    >
      {address}
    </TXLinkText>
  );
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } });
