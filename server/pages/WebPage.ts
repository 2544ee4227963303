export interface WebPage {
  title: string;
  intro?: string;
  sections: {
    /** For links that lead to this section. */
    id?: string;
    heading: string;
    text?: string[];
    list?: string[];
  }[];
  /** Offers the app to visitors who do not come from it; the app hides the button. */
  offersApp?: boolean;
}
