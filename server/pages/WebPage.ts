export interface WebPage {
  title: string;
  intro?: string;
  sections: {
    /** For links that lead to this section. */
    id?: string;
    heading: string;
    /** Left out for players of the free edition, who have no money in the game. */
    isForCash?: boolean;
    text?: string[];
    list?: string[];
  }[];
  /** Offers the app to visitors who do not come from it; the app hides the button. */
  offersApp?: boolean;
}
