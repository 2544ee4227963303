/*
 * Offers a button for each purpose of the location gate and shows the answers that the gate has
 * given. Each button keeps its own list, which lasts until it is unmounted.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LOCATION_CHECK_SRC, passLocationGate } from '@/platform';
import { Button } from '@/src/ui/Button';

/** The checks that run before actions with money. */
export const CashActions = () => (
  <View style={styles.list}>
    {Object.values(LOCATION_CHECK_SRC).map((source) => (
      <CashAction key={source} source={source} />
    ))}
  </View>
);

function CashAction({ source }: { source: (typeof LOCATION_CHECK_SRC)[keyof typeof LOCATION_CHECK_SRC] }) {
  const [answers, setAnswers] = useState<string[]>([]);
  const check = async () => {
    const answer = await passLocationGate(source);
    // Appends to the latest list, because another check may have added its answer during the wait.
    setAnswers((earlier) => [...earlier, answer]);
  };
  return <Button type="PURPLE" text={source} subText={answers.join(', ')} height={56} onPress={() => void check()} />;
}

const styles = StyleSheet.create({ list: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
