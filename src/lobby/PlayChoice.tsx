import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize, showToastMessage } from '@/platform';
import { openPracticeTable, type PracticeTable } from '@/src/gameTable/openPracticeTable';
import { lobbyImages } from '@/src/images/lobbyImages';
import { Button } from '@/src/ui/Button';
import { Image } from '@/src/ui/Image';
import { Text } from '@/src/ui/Text';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';

/** A match at once, without an entry fee. */
export function PlayChoice({ onTable }: { onTable: (table: PracticeTable) => void }) {
  const [opening, setOpening] = useState<number>();
  const play = async (players: number) => {
    setOpening(players);
    const result = await openPracticeTable(players);
    setOpening(undefined);
    if (result.success) onTable(result.table);
    else showToastMessage(result.errorMessage);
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
            isLoading={opening === players}
            disabled={opening !== undefined}
            onPress={() => void play(players)}
          />
        ))}
      </View>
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
  choices: { flexDirection: 'row', gap: normalize(12) },
  choice: { flex: 1 },
});
