declare module 'react-native-web/dist/exports/createElement' {
  import type { ReactElement } from 'react';
  /** Draws an element of the page from what the toolkit's views take. */
  export default function createElement(element: string, props: object): ReactElement;
}
