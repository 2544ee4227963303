// Only the gallery shows it: new forms take `TextField`.

import type { ImageSourcePropType } from 'react-native';
import { ChosenValue, LabelledRow } from './LabelledRow';

interface Props {
  label: string;
  hint?: string;
  value?: string;
  leftIcon: ImageSourcePropType;
  onPress: () => void;
}

/** Looks like a field, but its value is chosen elsewhere: the whole row is one button. */
export function LabelInputButton({ label, hint, value, leftIcon, onPress }: Props) {
  return (
    <LabelledRow label={label} leftIcon={leftIcon} onPress={onPress}>
      <ChosenValue value={value} hint={hint} />
    </LabelledRow>
  );
}
