import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/src/ui/Text';

const TIP_DURATION_MS = 5_000;

const TIPS = [
  'Kestrin ka dhurandar banne ke liye taiyaar?',
  'Kestrin mein jeeto damdaar prize money',
  'Inviting players from every corner of India',
  'Do not leave this screen, game starts soon',
  'Players won over ₹20L in Zave Kestrin',
];

interface ContestTipProps {
  fontSize?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
}

/** Shows short texts in turn while a contest waits for players. */
export function ContestTip({ fontSize = 14, color, style }: ContestTipProps) {
  const [index, setIndex] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setIndex((last) => (last + 1) % TIPS.length), TIP_DURATION_MS);
    return () => clearInterval(timer);
  }, []);
  return (
    <Text fontSize={fontSize} color={color} textAlign="center" style={style}>
      {TIPS[index]}
    </Text>
  );
}
