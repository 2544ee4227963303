// Only used in the gallery. New forms use `TextField`.

import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { GradContainerButton } from '../buttons/GradContainerButton';
import { ChosenValue, LabelledRow } from './LabelledRow';

interface Props {
  label: string;
  hint?: string;
  value?: string;
  leftIcon: ImageSourcePropType;
  /** A confirmation below the field, and the icon before it. */
  validation?: string;
  validationTick?: ReactNode;
  rightViewText: string;
  onPress?: () => void;
}

/** Shows the selected file and a button to select one. */
export function LabelInputFile({
  label,
  hint,
  value,
  leftIcon,
  validation,
  validationTick,
  rightViewText,
  onPress,
}: Props) {
  const note = validation ? (
    <View style={styles.validation}>
      {validationTick}
      <TXText type={fontType.BC_10} color={THEME.onWhite.success}>
        {validation}
      </TXText>
    </View>
  ) : null;
  return (
    <LabelledRow label={label} leftIcon={leftIcon} notes={note}>
      <ChosenValue value={value} hint={hint} />
      <GradContainerButton colors={['#6651BD', '#3B2E8B']} containerStyle={styles.button} onPress={onPress}>
        <TXText type={fontType.BC_12}>{rightViewText}</TXText>
      </GradContainerButton>
    </LabelledRow>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: normalize(26) },
  validation: { alignItems: 'center', flexDirection: 'row' },
});
