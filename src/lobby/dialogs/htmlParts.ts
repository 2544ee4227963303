/** A piece of text with its formatting. */
interface HtmlPart {
  text: string;
  isBold: boolean;
}

const BOLD = ['b', 'strong', 'h1', 'h2', 'h3'];
/** Each of these starts and ends with a new line. */
const BLOCKS = ['p', 'div', 'li', 'ul', 'ol', 'h1', 'h2', 'h3'];
/** Their content is not meant to be read. */
const HIDDEN_ELEMENTS = /<(script|style|iframe|object|template)\b[\s\S]*?(<\/\1\s*>|$)|<!--[\s\S]*?(-->|$)/gi;
const TAG = /<(\/?)([a-z][a-z0-9]*)\b[^>]*>/gi;
const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ', '#39': "'" };

const decodeEntities = (text: string) => text.replace(/&(#?\w+);/g, (whole, name: string) => ENTITIES[name] ?? whole);

/** Converts external HTML into plain text pieces. Nothing but bold text and new lines is kept. */
export function htmlParts(html: string): HtmlPart[] {
  const visible = html.replace(HIDDEN_ELEMENTS, '').replace(/\s+/g, ' ');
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
  for (const { 0: whole, 1: slash, 2: name = '', index } of visible.matchAll(TAG)) {
    add(decodeEntities(visible.slice(end, index)));
    end = index + whole.length;
    const tag = name.toLowerCase();
    if (tag === 'br' || BLOCKS.includes(tag)) breakLine();
    if (slash) open.splice(open.lastIndexOf(tag), open.includes(tag) ? 1 : 0);
    else if (tag !== 'br') open.push(tag);
    if (tag === 'li' && !slash) add('• ');
  }
  add(decodeEntities(visible.slice(end)));
  const last = parts.at(-1);
  if (last) last.text = last.text.trimEnd();
  return parts;
}
