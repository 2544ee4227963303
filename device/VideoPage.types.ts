export interface VideoPageProps {
  url: string;
  /** Read by screen readers, in browsers only. */
  title: string;
  /** Our own origin, which the video site requires for its embedded player. */
  referrer: string;
  /** Class names of the elements around the video that should be hidden. Only phones can do that. */
  hiddenClasses: readonly string[];
  onLoad: () => void;
  onFail: () => void;
}
