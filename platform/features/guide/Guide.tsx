import { useEffect } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { openLink } from '@/device/links';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { THEME } from '@/platform/core/theme/THEME';
import { FrameHeader } from '@/platform/ui/headers/FrameHeader';
import { WebContent } from '@/platform/ui/WebContent';
import { guidePage, isTrustedPage } from './guidePage';

/** Shows a page of the product's website inside the app, such as help or a policy. Other pages open in the browser. */
export function Guide({ route, navigation }: ScreenProps<'Guide'>) {
  const { title, url } = guidePage(route.params ?? {});
  const isTrusted = isTrustedPage(url);
  useEffect(() => {
    if (isTrusted) return;
    void openLink(url);
    navigation.goBack();
  }, [isTrusted, url, navigation]);
  return (
    <View style={styles.screen}>
      <FrameHeader title={title} onBackPressed={navigation.goBack} />
      <KeyboardAvoidingView behavior="height" style={styles.page}>
        {isTrusted && <WebContent url={url} title={title} mayOpenHere={isTrustedPage} />}
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: THEME.page, flex: 1 },
  page: { flex: 1 },
});
