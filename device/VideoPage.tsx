import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { VideoPageProps } from './VideoPage.types';

/** Unlisted addresses would open outside the app. So all are listed, and `onShouldStartLoadWithRequest` decides. */
const ALL_ADDRESSES = ['*'];

const hostOf = (url: string) => /^https?:\/\/([^/?#\\]+)/i.exec(url)?.[1]?.toLowerCase();

const hidingScript = (classNames: readonly string[]) => `
  window.addEventListener('load', () => {
    const style = document.createElement('style');
    style.textContent = ${JSON.stringify(`${classNames.map((name) => `.${name}`).join(',')}{display:none!important}`)};
    document.head.append(style);
  });
  true;`;

/** A video site's embedded player. It gets our site's address but no user data. Links to other sites do nothing. */
export function VideoPage({ url, referrer, hiddenClasses, onLoad, onFail }: VideoPageProps) {
  return (
    <WebView
      source={{ uri: url, headers: { Referer: referrer } }}
      originWhitelist={ALL_ADDRESSES}
      // Otherwise Android would open the page's new windows in any app that accepts them.
      setSupportMultipleWindows={false}
      injectedJavaScriptBeforeContentLoaded={hidingScript(hiddenClasses)}
      allowsFullscreenVideo
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      bounces={false}
      onLoad={onLoad}
      onError={onFail}
      onHttpError={onFail}
      onContentProcessDidTerminate={onFail}
      onRenderProcessGone={onFail}
      onShouldStartLoadWithRequest={(page) =>
        page.isTopFrame === false || page.url.startsWith('about:') || hostOf(page.url) === hostOf(url)
      }
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: 'transparent', flex: 1 },
});
