import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon, type IconName } from './Icon';
import { MainButton } from './MainButton';

interface Props {
  icon: IconName;
  title: string;
  text?: string;
  /** What fills the page. */
  action?: { title: string; onPress: () => void };
}

/** A page, or the rest of one, where nothing is yet. */
export function EmptyPage({ icon, title, text, action }: Props) {
  return (
    <View style={styles.page}>
      <View style={styles.badge}>
        <Icon name={icon} size={normalize(44)} color={THEME.accent} />
      </View>
      <TXText role="heading" type={fontType.BC_18} weight={FONTS.semiBold} style={styles.text}>
        {title}
      </TXText>
      {text && (
        <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
          {text}
        </TXText>
      )}
      {action && <MainButton {...action} style={styles.button} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: THEME.page,
    flex: 1,
    gap: normalize(12),
    justifyContent: 'center',
    padding: normalize(32),
  },
  badge: {
    alignItems: 'center',
    backgroundColor: THEME.field,
    borderRadius: normalize(48),
    height: normalize(96),
    justifyContent: 'center',
    marginBottom: normalize(8),
    width: normalize(96),
  },
  text: { textAlign: 'center' },
  button: { marginTop: normalize(12) },
});
