import { isAllowedLink } from './links';

test.each([
  ['https://example.com/a?b=c', true],
  ['mailto:help@example.com', true],
  ['market://details?id=a.b', true],
  ['javascript:alert(1)', false],
  [' JavaScript:alert(1)', false],
  ['file:///data/secret', false],
  ['intent://scan/#Intent;end', false],
  ['not an address', false],
])('%s may open: %s', (url, allowed) => {
  expect(isAllowedLink(url)).toBe(allowed);
});
