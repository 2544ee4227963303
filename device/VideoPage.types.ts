export interface VideoPageProps {
  url: string;
  title: string;
  /** Class names of what the site shows beside the video. */
  hiddenParts: readonly string[];
  onLoad: () => void;
  onFail: () => void;
}
