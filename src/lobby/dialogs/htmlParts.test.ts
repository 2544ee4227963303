import { htmlParts } from './htmlParts';

test.each([
  ['Plain &amp; <b>bold</b> text', ['Plain & ', '*bold*', ' text']],
  ['<p>One</p><p>Two<br/>three</p>', ['One\n', 'Two\n', 'three']],
  ['<ul><li>Win &#39;it&#39;</li>\n<li><i>all</i></li></ul>', ['• ', "Win 'it'\n", '• ', 'all']],
  ['a<script>alert(1)</script><img src=x onerror=alert(1)>b<style>p{}</style>', ['a', 'b']],
  ['5 &lt; 6 <script>never closed', ['5 < 6']],
  ['', []],
])('converts "%s" into plain text pieces', (html, shown) => {
  const formatted = htmlParts(html).map(({ text, isBold }) => (isBold ? `*${text}*` : text));
  expect(formatted).toEqual(shown);
});
