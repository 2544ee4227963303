import { FlatList, StyleSheet, View } from 'react-native';
import type { BankOption } from '@/platform/core/remoteConfig/configRecords';
import { normalize } from '@/platform/core/theme/normalize';
import { THEME } from '@/platform/core/theme/THEME';
import { fontType, TXText } from '@/platform/core/theme/TXText';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { OpacitySurface } from '@/platform/ui/OpacitySurface';
import { BottomSheet } from '@/platform/ui/popups/BottomSheet';
import { whiteSheetStyle } from '@/platform/ui/popups/whiteSheetStyle';
import { RowArrow, RowLogo } from '../components/MethodRowFrame';

interface Props {
  modalVisible: boolean;
  allBanks: BankOption[];
  onSelectBank: (bank: BankOption) => void;
  closeModal: () => void;
}

/** The sheet on which the player chooses a bank for net banking. */
export const AllBanksModal = ({ modalVisible, allBanks, onSelectBank, closeModal }: Props) => (
  <BottomSheet isOpen={modalVisible} onDismiss={closeModal} style={styles.sheet}>
    <FlatList
      aria-label={languagesJson.getValue('addCash', 'selectbank')}
      data={allBanks.filter(({ disabled }) => !disabled)}
      keyExtractor={({ paymentMethod }) => paymentMethod}
      renderItem={({ item: bank }) => (
        <OpacitySurface onPress={() => onSelectBank(bank)} style={styles.row}>
          <RowLogo image={bank.imgUrl ? { uri: bank.imgUrl } : 'netbanking'} size={normalize(24)} />
          <TXText type={fontType.BC_14} color={THEME.onWhite.text} style={styles.name}>
            {bank.description}
          </TXText>
          <RowArrow />
        </OpacitySurface>
      )}
      ItemSeparatorComponent={Line}
      style={styles.list}
    />
  </BottomSheet>
);

const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  sheet: { ...whiteSheetStyle, height: normalize(550) },
  list: { flex: 1, paddingHorizontal: normalize(16), paddingTop: normalize(8) },
  row: { alignItems: 'center', flexDirection: 'row', gap: normalize(12), minHeight: normalize(60) },
  name: { flex: 1 },
  line: { backgroundColor: THEME.onWhite.line, height: 1 },
});
