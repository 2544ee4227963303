import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { inBrowser } from '@/device/system';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { modifyToFormat } from '@/platform/core/utils/dates';
import { OpacitySurface } from '../OpacitySurface';
import { choicesOf, clampDay, type Day, dateOf, dayOf } from './dayChoices';
import { Sheet } from './Sheet';

interface Props {
  isOpen: boolean;
  title: string;
  /** The date selected at first, by default today. */
  date?: Date;
  earliest: Date;
  /** By default the end of this year, so that all days and months can be chosen before the year. */
  latest?: Date;
  /** Shown between the title and the date. */
  children?: ReactNode;
  onSave: (date: Date) => void;
  onClose: () => void;
}

const monthName = (month: number) => modifyToFormat(new Date(2000, month - 1, 1), 'MMM');

/** A sheet to select a date. */
export function DateSheet({ isOpen, title, date, children, onSave, onClose, ...bounds }: Props) {
  const earliest = dayOf(bounds.earliest);
  const latest = dayOf(bounds.latest ?? new Date(new Date().getFullYear(), 11, 31));
  const initialDay = () => clampDay(dayOf(date ?? new Date()), earliest, latest);
  const [picked, setPicked] = useState(initialDay);
  // The sheet stays mounted, so start again with the initial date each time it opens.
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (wasOpen !== isOpen) {
    setWasOpen(isOpen);
    if (isOpen) setPicked(initialDay());
  }
  // What was picked is kept: 31 January, then February, then March, is 31 March.
  const selected = clampDay(picked, earliest, latest);
  const choices = choicesOf(selected, earliest, latest);
  const choose = (change: Partial<Day>) => setPicked({ ...picked, ...change });
  const save = () => {
    onSave(dateOf(selected));
    onClose();
  };
  return (
    <Sheet
      isOpen={isOpen}
      title={title}
      main={{ title: 'Save', onPress: save }}
      // A tap beside the sheet would discard the selected date.
      ignoresTap
      hasCloseButton
      onClose={onClose}
    >
      {children}
      <View style={styles.columns}>
        <Column name="Day" values={choices.day} chosen={selected.day} onChoose={(day) => choose({ day })} />
        <Column
          name="Month"
          values={choices.month}
          chosen={selected.month}
          textOf={monthName}
          onChoose={(month) => choose({ month })}
        />
        <Column name="Year" values={choices.year} chosen={selected.year} onChoose={(year) => choose({ year })} />
      </View>
    </Sheet>
  );
}

interface ColumnProps {
  name: string;
  values: number[];
  chosen: number;
  textOf?: (value: number) => string;
  onChoose: (value: number) => void;
}

function Column({ name, values, chosen, textOf = String, onChoose }: ColumnProps) {
  const list = useRef<ScrollView>(null);
  const scrollToSelected = () => {
    const top = (values.indexOf(chosen) - ROWS_ABOVE_SELECTED) * ROW_HEIGHT;
    list.current?.scrollTo({ y: Math.max(0, top), animated: false });
  };
  return (
    <View style={styles.column}>
      <TXText type={fontType.BC_12} color={THEME.faintText} style={styles.name}>
        {name}
      </TXText>
      <ScrollView
        ref={list}
        role="radiogroup"
        aria-label={name}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        // Also when another month has more days: the selected one could then be out of sight.
        onContentSizeChange={scrollToSelected}
        style={styles.list}
      >
        {values.map((value) => (
          <OpacitySurface
            key={value}
            role="radio"
            aria-checked={value === chosen}
            // The Tab key stops only at the chosen value, not at each of a hundred years. Arrow keys reach the others
            // (`device/pressKeys.web.ts`).
            tabIndex={inBrowser && value !== chosen ? -1 : undefined}
            onPress={() => onChoose(value)}
            style={[styles.row, value === chosen && styles.chosen]}
          >
            <TXText
              type={fontType.BC_16}
              weight={value === chosen ? FONTS.semiBold : FONTS.regular}
              color={value === chosen ? THEME.text : THEME.supportingText}
            >
              {textOf(value)}
            </TXText>
          </OpacitySurface>
        ))}
      </ScrollView>
    </View>
  );
}

const ROW_HEIGHT = normalize(48);
const ROWS_ABOVE_SELECTED = 2;
const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: normalize(8) },
  column: { flex: 1 },
  name: { marginBottom: normalize(4), textAlign: 'center' },
  // Half a row at the end shows that the list can be scrolled.
  list: { height: ROW_HEIGHT * 4.5 },
  row: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderRadius: normalize(12),
    borderWidth: 1,
    height: ROW_HEIGHT,
    justifyContent: 'center',
  },
  chosen: { backgroundColor: THEME.raised, borderColor: THEME.accent },
});
