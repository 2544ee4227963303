declare module 'react-native-web/dist/exports/createElement' {
  import type { ReactElement } from 'react';
  /** Draws an element of the page from what the toolkit's views take. */
  export default function createElement(element: string, props: object): ReactElement;
}

declare module 'react-native-web/dist/exports/StyleSheet/preprocess' {
  import type { ViewStyle } from 'react-native';
  /** Turns what only the toolkit knows, as a list of transforms, into what the browser knows. */
  export default function preprocess(style?: ViewStyle): object;
}

declare module 'react-native-web/dist/exports/Text/TextAncestorContext' {
  import type { Context } from 'react';

  /** Whether a view is drawn inside a text. */
  const TextAncestorContext: Context<boolean>;
  export default TextAncestorContext;
}
