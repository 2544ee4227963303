import type { VideoPageProps } from './VideoPage.types';

/** The page keeps its own origin, which gives no access to ours. It only plays if it knows which site embeds it. */
const THIRD_PARTY_LIMITS = {
  sandbox: 'allow-scripts allow-same-origin allow-presentation',
  referrerPolicy: 'strict-origin-when-cross-origin',
} as const;

/** True with the local server, which also stands in for the video site. */
const isSameOrigin = (url: string) => new URL(url, window.location.href).origin === window.location.origin;

/** Another site's page can't be changed, nor does it reveal whether it has loaded. So it always counts as loaded. */
export function VideoPage({ url, title, onLoad, onFail }: VideoPageProps) {
  const reportResult = (page: Document | null) => {
    if (!isSameOrigin(url)) return onLoad();
    const [navigation] = (page?.defaultView?.performance.getEntriesByType('navigation') ??
      []) as PerformanceNavigationTiming[];
    const hasFailed = !page || (navigation?.responseStatus ?? 0) >= 400;
    if (hasFailed) onFail();
    else onLoad();
  };
  return (
    <iframe
      src={url}
      title={title}
      allow="autoplay; fullscreen; encrypted-media"
      {...(!isSameOrigin(url) && THIRD_PARTY_LIMITS)}
      onLoad={(event) => reportResult(event.currentTarget.contentDocument)}
      style={{ border: 0, flex: 1, width: '100%' }}
    />
  );
}
