import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { DropdownFilter } from '@/platform/ui/DropdownFilter';
import { Icon } from '@/platform/ui/Icon';
import { Tabs } from '@/platform/ui/Tabs';
import type { VariantItem } from './gameTables';

interface Props {
  items: VariantItem[];
  selectedValue: number;
  onChangeValue: (variant: number) => void;
  /** Shows the variants as tabs instead of a dropdown. */
  allowTabs: boolean;
}

/** Lets the player choose a variant, such as battles or tournaments, and says how far back the list of games goes. */
export function VariantSection({ items, selectedValue, onChangeValue, allowTabs }: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      {allowTabs && items.length > 0 && (
        <Tabs
          tabs={items.map(({ label, value }) => ({ key: String(value), title: label }))}
          shown={String(selectedValue)}
          onShow={(value) => onChangeValue(Number(value))}
          onShowAgain={() => onChangeValue(selectedValue)}
        />
      )}
      <View style={styles.row}>
        <Icon name="info" size={normalize(14)} color={THEME.faintText} />
        <TXText type={fontType.BC_10} color={THEME.faintText} style={styles.note}>
          {languagesJson.getValue('myGamesData', 'infoMessage')}
        </TXText>
        {!allowTabs && (
          <DropdownFilter
            label={languagesJson.getValue('headerTitle', 'myGames')}
            dropdownItems={items}
            selectedValue={selectedValue}
            onChangeValue={onChangeValue}
            isOpen={isOpen}
            setOpen={setOpen}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: normalize(6),
    paddingBottom: normalize(12),
    paddingHorizontal: normalize(16),
  },
  note: { flex: 1 },
});
