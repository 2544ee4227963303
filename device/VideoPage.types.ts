export interface VideoPageProps {
  url: string;
  title: string;
  /** Ours: the video site wants to know who shows its player. */
  ownSite: string;
  /** Class names of what the site shows beside the video. */
  hiddenParts: readonly string[];
  onLoad: () => void;
  onFail: () => void;
}
