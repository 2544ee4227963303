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

/** Lists the games that the user has played. Either a tab of Home, or a screen with its own header. */
export function MyGames({ route, navigation }: ScreenProps<'MyGames'>) {
  const { gameTypesList, headerShown = true } = route.params ?? {};
  const { userId } = useAuthStore();
  // The parameter of a link may have any type.
  const [filters] = useState(() => gameFiltersOf(Array.isArray(gameTypesList) ? gameTypesList : getDefaultGameList()));
  const [variants] = useState(getDropDownItems);
  const [status, setStatus] = useState<keyof typeof STATUS_TAB>(STATUS_TAB.FINISHED);
  const [gameIndex, setGameIndex] = useState(filters[0]?.index);
  const [chosen, setChosen] = useState<Record<string, number>>({});
  const [choices, setChoices] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: sent once, when the screen opens.
  useEffect(() => myGamesOpened(userId), []);

  const game = filters.find(({ index }) => index === gameIndex);
  const items = variants[String(gameIndex)] ?? [];
  const place = `${status} ${gameIndex}`;
  const variant = chosen[place] ?? items[0]?.value ?? ALL_VARIANTS;
  const tabs = statusTabs();
  return (
    <View style={styles.page}>
      {headerShown && (
        <PageHeader pageNameCt={languagesJson.getValue('headerTitle', 'myGames')} goBack={navigation.goBack} />
      )}
      {tabs.length > 1 && <Tabs tabs={tabs} shown={status} onShow={setStatus} />}
      {!isIos() && filters.length > 1 && (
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
          setChosen({ ...chosen, [place]: value });
          setChoices(choices + 1);
        }}
        allowTabs={showTabsForVariants()}
      />
      {game && status === STATUS_TAB.FINISHED ? (
        // Each choice gets its own list, even for the same variant, so that lists never mix.
        <GameList key={`${place} ${choices}`} game={game} variant={variant} />
      ) : (
        <NoGames isFiltered={variant !== ALL_VARIANTS} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
});
