import { useEffect, useState } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { openLink } from '@/device/links';
import { WebPage } from '@/device/WebPage';
import type { ScreenProps } from '@/platform/core/routes/StackNavigator';
import { COLORS } from '@/platform/core/theme/COLORS';
import { FrameHeader } from '@/platform/ui/FrameHeader';
import { Loader } from '@/platform/ui/Loader';
import { Trouble } from '@/platform/ui/Trouble';
import { guidePage, isOwnPage } from './guidePage';

/** A page of the product's web site, inside the app. */
export function Guide({ route, navigation }: ScreenProps<'Guide'>) {
  const { title, url } = guidePage(route.params ?? {});
  const isOwn = isOwnPage(url);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  useEffect(() => {
    if (isOwn) return;
    void openLink(url);
    navigation.goBack();
  }, [isOwn, url, navigation]);
  return (
    <View style={styles.screen}>
      <FrameHeader title={title} onBackPressed={navigation.goBack} />
      <KeyboardAvoidingView behavior="height" style={styles.page}>
        {isOwn && state !== 'failed' && (
          <WebPage
            url={url}
            title={title}
            isWelcome={isOwnPage}
            onLoad={() => setState('shown')}
            onFail={() => setState('failed')}
          />
        )}
        {state === 'failed' && <Trouble onRetry={() => setState('loading')} />}
        <Loader isLoading={state === 'loading'} />
      </KeyboardAvoidingView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: COLORS.white, flex: 1 },
  page: { flex: 1 },
});
