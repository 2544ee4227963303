/*
 * Runs the platform's location gate on demand, with one button for each value of
 * `LOCATION_CHECK_SRC`. A press waits for the gate's result and adds it to the text below the
 * button's label, so repeated checks can be compared.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOCATION_CHECK_SRC, passLocationGate } from '@/platform';
import { Button } from '@/src/ui/Button';

/** Each button starts the location check for one purpose, such as "deposit", and lists the results so far. */
export const LocationChecks = () => (
  <View style={styles.list}>
    {Object.values(LOCATION_CHECK_SRC).map((source) => (
      <LocationCheck key={source} source={source} />
    ))}
  </View>
);

function LocationCheck({ source }: { source: (typeof LOCATION_CHECK_SRC)[keyof typeof LOCATION_CHECK_SRC] }) {
  const [results, setResults] = useState<string[]>([]);
  const check = async () => {
    const result = await passLocationGate(source);
    // The updater function receives the current list. Using `results` from the press would lose
    // what a check that overlaps with this one has added.
    setResults((earlier) => [...earlier, result]);
  };
  return <Button type="PURPLE" text={source} subText={results.join(', ')} height={56} onPress={() => void check()} />;
}

const styles = StyleSheet.create({ list: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
