import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { normalize } from '@/platform';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { Text } from '@/src/ui/Text';
import { TouchableView } from '@/src/ui/TouchableView';
import { COLORS } from '@/src/ui/theme/COLORS';
import { CasualTournamentRoundDetails } from './CasualTournamentRoundDetails';
import { TournamentRules } from './TournamentRules';

const TABS = ['Prizes', 'Rules & Terms'] as const;

export function TournamentDetailTab({ tournament }: { tournament: CasualTournament }) {
  const [selected, setSelected] = useState<(typeof TABS)[number]>('Prizes');
  return (
    <View>
      <View role="tablist" style={styles.tabs}>
        {TABS.map((name) => (
          <TouchableView
            key={name}
            role="tab"
            aria-selected={name === selected}
            onPress={() => setSelected(name)}
            style={[styles.tab, name === selected && styles.selected]}
          >
            <Text fontSize={16} color={name === selected ? COLORS.White : COLORS.White5}>
              {name}
            </Text>
          </TouchableView>
        ))}
      </View>
      {selected === 'Prizes' ? <CasualTournamentRoundDetails tournament={tournament} /> : <TournamentRules />}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { borderBottomWidth: 1, borderColor: COLORS.White1, flexDirection: 'row' },
  tab: {
    alignItems: 'center',
    borderBottomWidth: 3,
    borderColor: COLORS.Transparent,
    flex: 1,
    height: normalize(48),
    justifyContent: 'center',
  },
  selected: { borderColor: COLORS.White },
});
