export const example = {
  exampleText: '',
};
