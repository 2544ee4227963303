import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { retryOnReturn } from '@/device/retryOnReturn';
import { WebPage } from '@/device/WebPage';
import type { WebPageProps } from '@/device/WebPage.types';
import { THEME } from '@/platform/core/theme/THEME';
import { ErrorView } from './ErrorView';
import { Loader } from './Loader';

/** A web page within a screen, hidden until it has loaded. If that fails, it reloads when the connection returns. */
export function WebContent(page: Pick<WebPageProps, 'url' | 'title' | 'mayOpenHere' | 'isThirdParty'>) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  useEffect(() => {
    if (state === 'failed') return retryOnReturn(() => setState('loading'));
  }, [state]);
  // Some phones report a page as loaded even though it has just failed.
  const showPage = () => setState((current) => (current === 'loading' ? 'shown' : current));
  if (state === 'failed') return <ErrorView onRetry={() => setState('loading')} />;
  return (
    <View style={styles.page}>
      {/* Hidden while loading, because an empty page is white. For `collapsable` see docs/gotchas.md. */}
      <View collapsable={false} style={[styles.page, state === 'loading' && styles.hidden]}>
        <WebPage {...page} onLoad={showPage} onFail={() => setState('failed')} />
      </View>
      <Loader isLoading={state === 'loading'} customStyle={styles.loader} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: THEME.page, flex: 1 },
  hidden: { opacity: 0 },
  // The loader's own layer would darken the page until it has loaded.
  loader: { backgroundColor: 'transparent' },
});
