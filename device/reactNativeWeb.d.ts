// Internal functions of React Native Web, which come without types.

declare module 'react-native-web/dist/exports/createElement' {
  import type { ReactElement } from 'react';
  /** Creates a DOM element from the props of a React Native view. */
  export default function createElement(element: string, props: object): ReactElement;
}

declare module 'react-native-web/dist/exports/StyleSheet/compiler/normalizeValueWithProperty' {
  /** Adds "px" to numbers that are lengths, for example. */
  export default function normalizeValueWithProperty(value: unknown, property?: string): unknown;
}

declare module 'react-native-web/dist/exports/StyleSheet/preprocess' {
  import type { ViewStyle } from 'react-native';
  /** Converts styles that only React Native knows, such as a list of transforms, to CSS. */
  export default function preprocess(style?: ViewStyle): object;
}

declare module 'react-native-web/dist/exports/Text/TextAncestorContext' {
  import type { Context } from 'react';

  /** Whether a view is rendered inside a text. */
  const TextAncestorContext: Context<boolean>;
  export default TextAncestorContext;
}
