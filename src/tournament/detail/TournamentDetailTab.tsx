import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CasualTournament } from '@/protocol/lobbyRecords';
import { TabItem } from '@/src/ui/TabItem';
import { COLORS } from '@/src/ui/theme/COLORS';
import { CasualTournamentRoundDetails } from './CasualTournamentRoundDetails';
import { TournamentRules } from './TournamentRules';

const PRIZES = 1;
const RULES = 2;

/** The lower half of a tournament's details: its prizes or its rules, with a tab for each. */
export function TournamentDetailTab({ tournament }: { tournament: CasualTournament }) {
  const [tab, setTab] = useState(PRIZES);
  const tabProps = {
    tab,
    tabPress: setTab,
    hasIcons: false,
    borderBottomColor: COLORS.White,
    defaultTextStyle: styles.unselectedTab,
  };
  return (
    <View>
      <View role="tablist" style={styles.tabs}>
        <TabItem {...tabProps} tabIndex={PRIZES} name="Prizes" />
        <TabItem {...tabProps} tabIndex={RULES} name="Rules & Terms" />
      </View>
      {tab === PRIZES ? <CasualTournamentRoundDetails tournament={tournament} /> : <TournamentRules />}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { borderBottomWidth: 1, borderColor: COLORS.White1, flexDirection: 'row' },
  unselectedTab: { color: COLORS.White5 },
});
