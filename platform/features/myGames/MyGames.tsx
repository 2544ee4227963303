import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { useAuthStore } from '@/platform/core/store/platformState';
import { THEME } from '@/platform/core/theme/THEME';
import { isIos } from '@/platform/core/utils/editions';
import { languagesJson } from '@/platform/i18n/languagesJson';
import { PageHeader } from '@/platform/ui/headers/PageHeader';
import { Tabs } from '@/platform/ui/Tabs';
import { myGamesOpened } from './events';
import { GameList, NoGames } from './GameList';
import {
  ALL_VARIANTS,
  gameFiltersOf,
  getDefaultGameList,
  getDropDownItems,
  STATUS_TAB,
  showTabsForVariants,
  statusTabs,
} from './gameTables';
import { VariantSection } from './VariantSection';

/** The history of the games that the player has played. Either a tab of Home, or a screen with its own header. */
export function MyGames({ route, navigation }: ScreenProps<'MyGames'>) {
  const { gameTypesList, headerShown = true } = route.params ?? {};
  const { userId } = useAuthStore();
  // A link can only pass a string.
  const [filters] = useState(() => gameFiltersOf(Array.isArray(gameTypesList) ? gameTypesList : getDefaultGameList()));
  const [variants] = useState(getDropDownItems);
  const [status, setStatus] = useState<keyof typeof STATUS_TAB>(STATUS_TAB.FINISHED);
  const [gameIndex, setGameIndex] = useState(filters[0]?.index);
  /** The chosen variant for each `statusAndGame`. */
  const [chosenVariants, setChosenVariants] = useState<Record<string, number>>({});
  const [choiceCount, setChoiceCount] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens.
  useEffect(() => myGamesOpened(userId), []);

  const game = filters.find(({ index }) => index === gameIndex);
  const items = variants[String(gameIndex)] ?? [];
  const statusAndGame = `${status} ${gameIndex}`;
  const variant = chosenVariants[statusAndGame] ?? items[0]?.value ?? ALL_VARIANTS;
  const tabs = statusTabs();
  const canChooseGame = !isIos() && filters.length > 1;
  return (
    <View style={styles.page}>
      {headerShown && (
        <PageHeader pageNameCt={languagesJson.getValue('headerTitle', 'myGames')} goBack={navigation.goBack} />
      )}
      {tabs.length > 1 && <Tabs tabs={tabs} shown={status} onShow={setStatus} />}
      {canChooseGame && (
        <Tabs
          isScrollable
          tabs={filters.map(({ title, index }) => ({ key: String(index), title }))}
          shown={String(gameIndex)}
          onShow={(index) => setGameIndex(filters.find((filter) => String(filter.index) === index)?.index)}
        />
      )}
      <VariantSection
        items={items}
        selectedValue={variant}
        onChangeValue={(value) => {
          setChosenVariants({ ...chosenVariants, [statusAndGame]: value });
          setChoiceCount(choiceCount + 1);
        }}
        allowTabs={showTabsForVariants()}
      />
      {game && status === STATUS_TAB.FINISHED ? (
        // The key starts a new list for each choice, so that lists never mix. Choosing a variant again reloads it.
        <GameList key={`${statusAndGame} ${choiceCount}`} game={game} variant={variant} />
      ) : (
        // Also for running games: their tab, which only the platform's other apps have, is always empty.
        <NoGames isFiltered={variant !== ALL_VARIANTS} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
});
