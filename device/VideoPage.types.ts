export interface VideoPageProps {
  url: string;
  title: string;
  /** Our own origin, which the video site requires for its embedded player. */
  ownSite: string;
  /** Class names of elements around the video, which are hidden. */
  hiddenParts: readonly string[];
  onLoad: () => void;
  onFail: () => void;
}
