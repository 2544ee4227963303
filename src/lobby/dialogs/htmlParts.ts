/** A piece of text with what its tags say of it. */
interface HtmlPart {
  text: string;
  isBold: boolean;
}

const BOLD = ['b', 'strong', 'h1', 'h2', 'h3'];
/** Each stands on lines of its own. */
const BLOCKS = ['p', 'div', 'li', 'ul', 'ol', 'h1', 'h2', 'h3'];
/** What is between these is no text for readers. */
const UNSEEN = /<(script|style|iframe|object|template)\b[\s\S]*?(<\/\1\s*>|$)|<!--[\s\S]*?(-->|$)/gi;
const TAG = /<(\/?)([a-z][a-z0-9]*)\b[^>]*>/gi;
const SIGNS: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ', '#39': "'" };

const decoded = (text: string) => text.replace(/&(#?\w+);/g, (whole, name: string) => SIGNS[name] ?? whole);

/** Reads a fragment from outside as plain pieces: nothing in it can do more than be bold or on a new line. */
export function htmlParts(html: string): HtmlPart[] {
  const seen = html.replace(UNSEEN, '').replace(/\s+/g, ' ');
  const open: string[] = [];
  const parts: HtmlPart[] = [];
  const add = (text: string) => {
    const isNewLine = !parts.length || parts.at(-1)?.text.endsWith('\n');
    const shown = isNewLine ? text.trimStart() : text;
    if (!shown) return;
    parts.push({ text: shown, isBold: open.some((tag) => BOLD.includes(tag)) });
  };
  const breakLine = () => {
    const before = parts.at(-1);
    if (before && !before.text.endsWith('\n')) before.text = `${before.text.trimEnd()}\n`;
  };
  let end = 0;
  for (const { 0: whole, 1: slash, 2: name = '', index } of seen.matchAll(TAG)) {
    add(decoded(seen.slice(end, index)));
    end = index + whole.length;
    const tag = name.toLowerCase();
    if (tag === 'br' || BLOCKS.includes(tag)) breakLine();
    if (slash) open.splice(open.lastIndexOf(tag), open.includes(tag) ? 1 : 0);
    else if (tag !== 'br') open.push(tag);
    if (tag === 'li' && !slash) add('• ');
  }
  add(decoded(seen.slice(end)));
  const last = parts.at(-1);
  if (last) last.text = last.text.trimEnd();
  return parts;
}
