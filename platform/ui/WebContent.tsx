import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { onConnectionBack } from '@/device/connectionBack';
import { WebPage } from '@/device/WebPage';
import type { WebPageProps } from '@/device/WebPage.types';
import { THEME } from '@/platform/core/theme/THEME';
import { Loader } from './Loader';
import { Trouble } from './Trouble';

/** A web page as a part of a screen: it is seen once it is there, and is asked for again when the connection comes back. */
export function WebContent(page: Pick<WebPageProps, 'url' | 'title' | 'isWelcome' | 'isForeign'>) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  useEffect(() => {
    if (state === 'failed') return onConnectionBack(() => setState('loading'));
  }, [state]);
  // Some phones call a page loaded that has just failed.
  const finish = () => setState((now) => (now === 'loading' ? 'shown' : now));
  if (state === 'failed') return <Trouble onRetry={() => setState('loading')} />;
  return (
    <View style={styles.place}>
      {/* An empty page is white. */}
      <View collapsable={false} style={[styles.place, state === 'loading' && styles.hidden]}>
        <WebPage {...page} onLoad={finish} onFail={() => setState('failed')} />
      </View>
      <Loader isLoading={state === 'loading'} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { backgroundColor: THEME.page, flex: 1 },
  hidden: { opacity: 0 },
});
