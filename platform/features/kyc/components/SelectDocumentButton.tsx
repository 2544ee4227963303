import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/identity/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { RippleSurface } from '@/platform/ui/RippleSurface';

interface Props {
  title: string;
  subtitle?: string;
  icon: ReactNode;
  onPress: () => void;
  /** Centres the icon and the text, in place of an arrow at the end. */
  withoutArrow?: boolean;
  isDisabled?: boolean;
  /** Replaces the subtitle, to say why this way is slow or unavailable. */
  text?: string;
  tag?: string;
  tagColor?: string;
  /** Adds a flash icon to the tag. */
  hasFlash?: boolean;
}

/** A button for one way to complete a KYC step, such as "Take a Photo" or "Add Bank Account". */
export function SelectDocumentButton({
  title,
  subtitle = '',
  icon,
  onPress,
  withoutArrow,
  isDisabled,
  ...more
}: Props) {
  const { text, tag, tagColor, hasFlash } = more;
  const note = text || (isDisabled ? languagesJson.getValue('addressVerification', 'tryAfterSomeTime') : subtitle);
  const noteColor = isDisabled ? COLORS.red3 : text ? COLORS.orange5 : COLORS.white50;
  return (
    <RippleSurface
      disabled={isDisabled}
      rippleColor={COLORS.white10}
      onPress={onPress}
      style={[styles.button, tag && styles.tagged]}
    >
      <View style={isDisabled && styles.faint}>{icon}</View>
      <View style={!withoutArrow && styles.texts}>
        <TXText type={fontType.BC_14} weight={FONTS.medium} style={isDisabled && styles.faint}>
          {title}
        </TXText>
        {note !== '' && (
          <TXText type={fontType.BC_12} color={noteColor}>
            {note}
          </TXText>
        )}
      </View>
      {!withoutArrow && (
        <View style={styles.faint}>
          <Icon name="caret-right" size={normalize(16)} />
        </View>
      )}
      {tag ? (
        <View style={[styles.tag, { backgroundColor: tagColor }]}>
          {hasFlash && <Icon name="lightning-fill" size={normalize(10)} />}
          <TXText type={fontType.BC_10} weight={FONTS.semiBold}>
            {tag}
          </TXText>
        </View>
      ) : null}
    </RippleSurface>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.06)',
    borderRadius: normalize(12),
    flexDirection: 'row',
    gap: normalize(12),
    justifyContent: 'center',
    minHeight: normalize(56),
    paddingHorizontal: normalize(12),
    paddingVertical: normalize(8),
  },
  // Keeps a long title clear of the tag.
  tagged: { paddingTop: normalize(20) },
  texts: { flex: 1 },
  faint: { opacity: 0.35 },
  tag: {
    alignItems: 'center',
    borderBottomLeftRadius: normalize(6),
    borderBottomRightRadius: normalize(6),
    flexDirection: 'row',
    gap: 2,
    paddingHorizontal: normalize(6),
    position: 'absolute',
    right: normalize(16),
    top: 0,
  },
});
