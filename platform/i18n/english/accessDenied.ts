export const accessDenied = {
  notAllowed: '%s access restricted in Practice App',
  description: 'This feature is not present in the practice App',
  contact: 'For more details, visit torvex website.',
};
