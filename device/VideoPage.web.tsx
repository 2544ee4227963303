import type { VideoPageProps } from './VideoPage.types';

/** It is another site, so that its own origin opens nothing of ours. It plays only for those who say their own. */
const FOREIGN = {
  sandbox: 'allow-scripts allow-same-origin allow-presentation',
  referrerPolicy: 'strict-origin-when-cross-origin',
} as const;

const isOurs = (url: string) => new URL(url, window.location.href).origin === window.location.origin;

/** A page of another site cannot be changed from here, and does not say whether it has come. */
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
