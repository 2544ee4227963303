import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { actionCreator, LOCATION_CHECK_SRC, PlatformComponent, passLocationGate } from '@/platform';
import { sendAction } from '@/src/core/sendAction';
import { useShallowSelector } from '@/src/core/store';
import { Button } from '@/src/ui/Button';
import { Text } from '@/src/ui/Text';

/** The gate before actions with money, for whoever is signed in in this browser. */
export function CashActions() {
  const isSignedIn = useShallowSelector((state) => state.authStore.isUserLoggedIn);
  useEffect(() => void sendAction(actionCreator.authActions.startSession), []);
  if (!isSignedIn) return <Text>Sign in to the app first, then load this page again.</Text>;
  return (
    <View style={styles.list}>
      {Object.values(LOCATION_CHECK_SRC).map((source) => (
        <CashAction key={source} source={source} />
      ))}
      <PlatformComponent />
    </View>
  );
}

function CashAction({ source }: { source: (typeof LOCATION_CHECK_SRC)[keyof typeof LOCATION_CHECK_SRC] }) {
  const [answers, setAnswers] = useState<string[]>([]);
  const ask = async () => {
    const answer = await passLocationGate(source);
    setAnswers((earlier) => [...earlier, answer]);
  };
  return <Button type="PURPLE" text={source} subText={answers.join(', ')} height={56} onPress={() => void ask()} />;
}

const styles = StyleSheet.create({ list: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
