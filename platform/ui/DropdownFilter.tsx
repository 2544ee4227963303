import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { Icon } from './Icon';
import { OpacitySurface } from './OpacitySurface';
import { PopupWindow } from './popups/PopupWindow';

interface DropdownItem<Value> {
  label: string;
  value: Value;
}

interface Props<Value> {
  /** What is being selected, for screen readers. */
  label: string;
  dropdownItems?: DropdownItem<Value>[];
  /** If it is missing, the field shows the first item. */
  selectedValue?: Value;
  onChangeValue?: (value: Value) => void;
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/**
 * A field that opens a list of a few values to choose from. The caller holds the value and whether the list is open.
 */
export function DropdownFilter<Value extends string | number>({
  label,
  dropdownItems = [],
  selectedValue,
  onChangeValue,
  isOpen,
  setOpen,
}: Props<Value>) {
  const field = useRef<View>(null);
  const [listPosition, setListPosition] = useState<{ left: number; top: number; width: number }>();
  useEffect(() => {
    if (!isOpen) return setListPosition(undefined);
    field.current?.measureInWindow((left, top, width, height) =>
      setListPosition({ left, top: top + height + LIST_GAP, width }),
    );
  }, [isOpen]);
  const selectedItem = dropdownItems.find(({ value }) => value === selectedValue) ?? dropdownItems[0];
  const choose = (value: Value) => {
    onChangeValue?.(value);
    setOpen(false);
  };
  return (
    <View ref={field} style={styles.container}>
      <OpacitySurface
        aria-label={`${label}: ${selectedItem?.label ?? ''}`}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={styles.field}
      >
        <TXText type={fontType.BC_13} numberOfLines={1} style={styles.text}>
          {selectedItem?.label}
        </TXText>
        <Icon name={isOpen ? 'caret-up' : 'caret-down'} size={normalize(14)} color={THEME.supportingText} />
      </OpacitySurface>
      {isOpen && listPosition && (
        <PopupWindow onLeave={() => setOpen(false)}>
          <View role="radiogroup" aria-label={label} style={[styles.list, listPosition]}>
            <ScrollView>
              {dropdownItems.map(({ label: title, value }) => (
                <OpacitySurface
                  key={value}
                  role="radio"
                  aria-checked={value === selectedValue}
                  onPress={() => choose(value)}
                  style={[styles.row, value === selectedValue && styles.selected]}
                >
                  <TXText type={fontType.BC_13} numberOfLines={1}>
                    {title}
                  </TXText>
                </OpacitySurface>
              ))}
            </ScrollView>
          </View>
        </PopupWindow>
      )}
    </View>
  );
}

const LIST_GAP = 4;

const styles = StyleSheet.create({
  container: { alignSelf: 'flex-end', maxWidth: '100%', minWidth: normalize(128) },
  field: {
    alignItems: 'center',
    backgroundColor: THEME.field,
    borderColor: THEME.fieldLine,
    borderRadius: normalize(14),
    borderWidth: 1,
    flexDirection: 'row',
    gap: normalize(8),
    minHeight: normalize(48),
    paddingHorizontal: normalize(12),
  },
  text: { flex: 1 },
  list: {
    backgroundColor: THEME.sheet,
    borderColor: THEME.line,
    borderRadius: normalize(14),
    borderWidth: 1,
    maxHeight: normalize(240),
    overflow: 'hidden',
    position: 'absolute',
  },
  row: { justifyContent: 'center', minHeight: normalize(48), paddingHorizontal: normalize(12) },
  selected: { backgroundColor: THEME.raised },
});
