// Only used in the gallery. New forms use `TextField`.

import type { ImageSourcePropType } from 'react-native';
import { ChosenValue, LabelledRow } from './LabelledRow';

interface Props {
  label: string;
  hint?: string;
  value?: string;
  leftIcon: ImageSourcePropType;
  onPress: () => void;
}

/** Looks like a field, but its value is selected elsewhere: the whole row is a button. */
export function LabelInputButton({ label, hint, value, leftIcon, onPress }: Props) {
  return (
    <LabelledRow label={label} leftIcon={leftIcon} onPress={onPress}>
      <ChosenValue value={value} hint={hint} />
    </LabelledRow>
  );
}
