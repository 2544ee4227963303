export interface WebPage {
  title: string;
  intro?: string;
  sections: {
    /** The anchor for links to this section. */
    id?: string;
    heading: string;
    /** Left out in the free edition, which has no money in the game. */
    isForCash?: boolean;
    text?: string[];
    list?: string[];
  }[];
  /** Shows a button to get the app to visitors who come from outside. The app hides it. */
  offersApp?: boolean;
}
