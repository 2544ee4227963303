/*
 * Lays out two labelled state names with an arrow between them, from the selected one to the
 * detected one. It only displays its props: whether the two differ is for the parent to decide.
 */
import { StyleSheet, View } from 'react-native';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { MoreIcon } from '@/platform/ui/MoreIcon';

interface Props {
  selected?: string;
  detected?: string;
}

/** Shows the two Indian states side by side if the player's voter ID names another one than they selected. */
export const StateComparison = ({ selected, detected }: Props) => (
  <View style={styles.strip}>
    <StateName label="Selected" name={selected} color={THEME.notice} />
    <MoreIcon name="arrow-right" size={normalize(20)} />
    <StateName label="Detected" name={detected} color={THEME.success} isRight />
  </View>
);

interface StateNameProps {
  label: string;
  name?: string;
  color: string;
  isRight?: boolean;
}
/**
 * One half of the strip. `isRight` aligns the column and also the text itself, because a name that
 * wraps needs its own lines aligned too. Without a name, only the label has content.
 */
const StateName = ({ label, name, color, isRight }: StateNameProps) => (
  <View style={[styles.state, isRight && styles.right]}>
    <TXText type={fontType.BC_12} color={THEME.supportingText}>
      {label}
    </TXText>
    <TXText type={fontType.BC_14} weight={FONTS.semiBold} color={color} style={isRight && styles.rightText}>
      {name}
    </TXText>
  </View>
);

/**
 * Both halves start at the top, so their labels stay level even if one name wraps, while the arrow
 * stays centred.
 */
const styles = StyleSheet.create({
  strip: {
    alignItems: 'center',
    alignSelf: 'stretch',
    backgroundColor: THEME.card,
    borderRadius: normalize(14),
    flexDirection: 'row',
    gap: normalize(12),
    padding: normalize(12),
  },
  state: { alignSelf: 'flex-start', flex: 1 },
  right: { alignItems: 'flex-end' },
  rightText: { textAlign: 'right' },
});
