import { Poppins_400Regular } from '@expo-google-fonts/poppins/400Regular';
import { Poppins_600SemiBold } from '@expo-google-fonts/poppins/600SemiBold';
import { useFonts } from 'expo-font';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Messages } from '@/device/Messages';

export function MyApp() {
  const [isReady] = useFonts({ 'Poppins-Regular': Poppins_400Regular, 'Poppins-SemiBold': Poppins_600SemiBold });
  if (!isReady) return null;
  return (
    <View style={styles.page}>
      <Image source={require('@/assets/icon.png')} style={styles.logo} />
      <Text role="heading" style={styles.title}>
        Zave Quorvane
      </Text>
      <Text style={styles.line}>Four colours, one winner.</Text>
      <Messages />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', backgroundColor: '#2B1B77', flex: 1, gap: 8, justifyContent: 'center' },
  logo: { borderRadius: 28, height: 112, marginBottom: 16, width: 112 },
  title: { color: '#FFFFFF', fontFamily: 'Poppins-SemiBold', fontSize: 26 },
  line: { color: '#DCE0FA', fontFamily: 'Poppins-Regular', fontSize: 15 },
});
