export const example = {
  exampleText: 'This is a sample text',
};
