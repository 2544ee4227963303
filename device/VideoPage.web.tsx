import type { VideoPageProps } from './VideoPage.types';

/** The page keeps its own origin, which gives no access to ours. It only plays if it is told who embeds it. */
const FOREIGN = {
  sandbox: 'allow-scripts allow-same-origin allow-presentation',
  referrerPolicy: 'strict-origin-when-cross-origin',
} as const;

const isOurs = (url: string) => new URL(url, window.location.href).origin === window.location.origin;

/** Pages of other sites cannot be changed from here, and do not reveal whether they have loaded. */
export function VideoPage({ url, title, onLoad, onFail }: VideoPageProps) {
  const settle = (page: Document | null) => {
    if (!isOurs(url)) return onLoad();
    const [visit] = (page?.defaultView?.performance.getEntriesByType('navigation') ??
      []) as PerformanceNavigationTiming[];
    const hasFailed = !page || (visit?.responseStatus ?? 0) >= 400;
    if (hasFailed) onFail();
    else onLoad();
  };
  return (
    <iframe
      src={url}
      title={title}
      allow="autoplay; fullscreen; encrypted-media"
      {...(!isOurs(url) && FOREIGN)}
      onLoad={(event) => settle(event.currentTarget.contentDocument)}
      style={{ border: 0, flex: 1, width: '100%' }}
    />
  );
}
