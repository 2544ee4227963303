/** The text of a page on the product's website, from which `renderPage` makes HTML. */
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
  /** Shows a button "Get the app". The app hides it when it opens the page itself. */
  offersApp?: boolean;
}
