import { StyleSheet, View } from 'react-native';
import { type DialogProps, normalize, Sheet } from '@/platform';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { LOBBY } from '@/src/ui/texts/LOBBY';
import { COLORS } from '@/src/ui/theme/COLORS';
import { CASH_GAME_SORT_STATE } from '../sortBattles';

export interface SortInfo {
  currentSort: CASH_GAME_SORT_STATE;
  /** Called with the player's choice, or with `currentSort` if the player closes the dialog without choosing. */
  sortState: (sort: CASH_GAME_SORT_STATE) => void;
}

const OPTIONS = [
  [CASH_GAME_SORT_STATE.NONE, 'Default'],
  [CASH_GAME_SORT_STATE.ASCENDING, LOBBY.LowToHigh],
  [CASH_GAME_SORT_STATE.DESCENDING, LOBBY.HighToLow],
] as const;

export function SortCashGames({ data: { currentSort, sortState }, onClose }: DialogProps<SortInfo>) {
  const choose = (sort: CASH_GAME_SORT_STATE) => {
    sortState(sort);
    onClose();
  };
  return (
    <Sheet title="SORT BY" onClose={() => choose(currentSort)}>
      <View role="radiogroup">
        {OPTIONS.map(([sort, text]) => (
          <TouchableView
            key={sort}
            role="radio"
            aria-checked={sort === currentSort}
            onPress={() => choose(sort)}
            style={styles.row}
          >
            <Text fontSize={15} flex={1} weight={sort === currentSort ? 'semibold' : 'regular'}>
              {text}
            </Text>
            <Image
              source={sort === currentSort ? lobbyImages.sortSelected : lobbyImages.sortUnselected}
              width={normalize(24)}
              height={normalize(24)}
            />
          </TouchableView>
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    borderColor: COLORS.White1,
    borderTopWidth: 1,
    flexDirection: 'row',
    minHeight: normalize(56),
  },
});
