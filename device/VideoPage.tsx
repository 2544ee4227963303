import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { VideoPageProps } from './VideoPage.types';

/** Unlisted addresses would open outside the app without asking us. So all are listed, and we decide on each. */
const ALL_ADDRESSES = ['*'];

const siteOf = (url: string) => /^https?:\/\/([^/?#\\]+)/i.exec(url)?.[1]?.toLowerCase();

const hide = (parts: readonly string[]) => `
  window.addEventListener('load', () => {
    const style = document.createElement('style');
    style.textContent = ${JSON.stringify(`${parts.map((part) => `.${part}`).join(',')}{display:none!important}`)};
    document.head.append(style);
  });
  true;`;

/** A video site's page, embedded. It learns our site's address, but nothing about the user, and leads nowhere else. */
export function VideoPage({ url, ownSite, hiddenParts, onLoad, onFail }: VideoPageProps) {
  return (
    <WebView
      source={{ uri: url, headers: { Referer: ownSite } }}
      originWhitelist={ALL_ADDRESSES}
      setSupportMultipleWindows={false}
      injectedJavaScriptBeforeContentLoaded={hide(hiddenParts)}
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
        page.isTopFrame === false || page.url.startsWith('about:') || siteOf(page.url) === siteOf(url)
      }
      style={styles.page}
    />
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: 'transparent', flex: 1 },
});
