import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openLink } from '@/device/links';
import { pageOrigin } from '@/device/system';
import { normalize, showToastMessage } from '@/platform';
import { openPracticeTable } from '@/src/gameTable/openPracticeTable';
import { tableLink } from '@/src/gameTable/tableLink';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Button } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';

/** A match at once, without an entry fee. */
export function PlayChoice({ onTable }: { onTable: (battleURL: string) => void }) {
  const [opening, setOpening] = useState<string>();
  const play = async (choice: string, players: number, isShared = false) => {
    setOpening(choice);
    const result = await openPracticeTable(players);
    setOpening(undefined);
    if (!result.success) return showToastMessage(result.errorMessage);
    const { battleURL, seats } = result.table;
    const other = seats.find((seat) => seat.battleURL !== battleURL);
    if (isShared && other) void openLink(pageOrigin + tableLink(other.battleURL));
    onTable(battleURL);
  };
  return (
    <View style={styles.card}>
      <Image source={lobbyImages.matchMaking} width={normalize(150)} height={normalize(150)} borderRadius={12} />
      <Text role="heading" fontSize={24} weight="bold">
        Play
      </Text>
      <View style={styles.choices}>
        {[2, 4].map((players) => (
          <Button
            key={players}
            text={`${players} players`}
            fontSize={15}
            height={52}
            style={styles.choice}
            isLoading={opening === String(players)}
            disabled={opening !== undefined}
            onPress={() => void play(String(players), players)}
          />
        ))}
      </View>
      {pageOrigin && (
        <TouchableView
          style={styles.share}
          disabled={opening !== undefined}
          onPress={() => void play('two windows', 2, true)}
        >
          <Text fontSize={13} weight="medium" color={DEFAULT_LOBBY_THEME.lobby.variant_selector_toggle}>
            Play in two windows
          </Text>
        </TouchableView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    backgroundColor: DEFAULT_LOBBY_THEME.lobby.background,
    borderRadius: normalize(20),
    gap: normalize(14),
    padding: normalize(20),
  },
  choices: { alignSelf: 'stretch', flexDirection: 'row', gap: normalize(12) },
  choice: { flex: 1 },
  share: { alignItems: 'center', justifyContent: 'center', minHeight: 48, paddingHorizontal: normalize(16) },
});
