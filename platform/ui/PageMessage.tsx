import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon, type IconName } from './Icon';
import { MainButton, type MainButtonProps } from './MainButton';

interface Props {
  icon: IconName;
  iconColor: string;
  title: string;
  titleType: ComponentProps<typeof TXText>['type'];
  text?: string;
  action?: Pick<MainButtonProps, 'title' | 'onPress' | 'isBusy'>;
}

/** What stands in the middle of a page that has nothing else to show. */
export const PageMessage = ({ icon, iconColor, title, titleType, text, action }: Props) => (
  <>
    <View style={styles.badge}>
      <Icon name={icon} size={normalize(44)} color={iconColor} />
    </View>
    <TXText role="heading" type={titleType} weight={FONTS.semiBold} style={styles.text}>
      {title}
    </TXText>
    {text && (
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.text}>
        {text}
      </TXText>
    )}
    {action && <MainButton {...action} style={styles.button} />}
  </>
);

/** The page around it. */
export const messagePage = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: THEME.page,
    flex: 1,
    gap: normalize(12),
    justifyContent: 'center',
    padding: normalize(32),
  },
}).page;

const styles = StyleSheet.create({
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
