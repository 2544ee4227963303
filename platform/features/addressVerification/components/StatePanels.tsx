/*
 * Two panels that list Indian states: one to choose from and one for information only. Neither
 * keeps state of its own. The parent filters the list, passes the selection in and learns of a tap
 * through `onSelect`, so a row is shown as selected only after the parent has rendered again with
 * the new value.
 */
import { StyleSheet, View } from 'react-native';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FONTS } from '@/platform/core/theme/FONTS';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { textsOf } from '@/platform/i18n/languagesJson';
import { Icon } from '@/platform/ui/Icon';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';

const text = textsOf('addressVerification');

/**
 * The names double as React keys, so a list must not contain the same state twice.
 */
interface AllowedProps {
  /** Those that match `searchText`. */
  states: string[];
  /**
   * Used for wording only, not for filtering: it decides whether the "search results" label
   * appears, and is quoted when nothing matches.
   */
  searchText: string;
  /**
   * Compared with the names by strict equality, so it has to be spelled exactly as in `states`. If
   * the search hides the selected state, no row is checked, but the parent's selection is
   * unaffected.
   */
  selected?: string;
  onSelect: (state: string) => void;
}

/** The Indian states in which cash games are allowed. The player selects the one that their document names. */
export const AllowedStates = ({ states, searchText, selected, onSelect }: AllowedProps) => (
  <View role="radiogroup" style={styles.panel}>
    {searchText !== '' && states.length > 0 && (
      <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.label}>
        {text('searchResults')}
      </TXText>
    )}
    {states.length === 0 && (
      <TXText type={fontType.BC_14} color={THEME.supportingText} style={styles.nothing}>
        {text('noSearchResults')}
        <TXText weight={FONTS.bold}>{` '${searchText}'`}</TXText>
      </TXText>
    )}
    {states.map((state, index) => (
      <OpacitySurface
        key={state}
        role="radio"
        aria-checked={state === selected}
        onPress={() => onSelect(state)}
        style={[styles.row, index > 0 && styles.divided]}
      >
        <TXText type={fontType.BC_14} style={styles.name}>
          {state}
        </TXText>
        <Icon
          name={state === selected ? 'radio-button-fill' : 'circle'}
          size={normalize(22)}
          color={state === selected ? THEME.accent : THEME.faintText}
        />
      </OpacitySurface>
    ))}
  </View>
);

/** The states in which cash games are banned. They are listed so that nobody wonders why their state is missing. */
export const RestrictedStates = ({ states }: { states: string[] }) => (
  <View style={[styles.panel, styles.restricted]}>
    <View style={styles.heading}>
      <Icon name="warning" size={normalize(20)} color={THEME.notice} />
      <TXText type={fontType.BC_16} weight={FONTS.semiBold} style={styles.name}>
        {text('restrictedStates')}
      </TXText>
    </View>
    <TXText type={fontType.BC_12} color={THEME.supportingText} style={styles.explanation}>
      {text('restrictedStatesDescription')}
    </TXText>
    {states.map((state, index) => (
      <TXText key={state} type={fontType.BC_14} style={[styles.line, index > 0 && styles.divided]}>
        {state}
      </TXText>
    ))}
  </View>
);

/**
 * `restricted` overrides the background of `panel`, so it has to come after it in the style array.
 * `divided` draws a line above a row and is left out for the first one, which gives three rows two
 * lines. `name` takes the free width and thereby pushes the radio icon to the right edge.
 */
const styles = StyleSheet.create({
  panel: { backgroundColor: THEME.card, borderRadius: normalize(16), paddingHorizontal: normalize(16) },
  label: { paddingTop: normalize(12) },
  nothing: { paddingVertical: normalize(16) },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: normalize(48) },
  divided: { borderTopColor: THEME.line, borderTopWidth: 1 },
  name: { flex: 1 },
  restricted: { backgroundColor: COLORS.brown6, paddingBottom: normalize(4) },
  heading: { alignItems: 'center', flexDirection: 'row', gap: normalize(8), paddingTop: normalize(16) },
  explanation: { paddingVertical: normalize(8) },
  line: { paddingVertical: normalize(10) },
});
