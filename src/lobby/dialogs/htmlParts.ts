/** A piece of text with its formatting. */
interface HtmlPart {
  text: string;
  isBold: boolean;
}

const BOLD_TAGS = ['b', 'strong', 'h1', 'h2', 'h3'];
const BLOCK_TAGS = ['p', 'div', 'li', 'ul', 'ol', 'h1', 'h2', 'h3'];
/** Their content is not meant to be read. */
const HIDDEN_ELEMENTS = /<(script|style|iframe|object|template)\b[\s\S]*?(<\/\1\s*>|$)|<!--[\s\S]*?(-->|$)/gi;
const TAG = /<(\/?)([a-z][a-z0-9]*)\b[^>]*>/gi;
const ENTITIES: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ', '#39': "'" };

const decodeEntities = (text: string) => text.replace(/&(#?\w+);/g, (whole, name: string) => ENTITIES[name] ?? whole);

/** Converts HTML from the server into pieces of text. The only formatting kept is bold, line breaks and bullets. */
export function htmlParts(html: string): HtmlPart[] {
  const visible = html.replace(HIDDEN_ELEMENTS, '').replace(/\s+/g, ' ');
  const openTags: string[] = [];
  const parts: HtmlPart[] = [];
  const add = (text: string) => {
    const isNewLine = !parts.length || parts.at(-1)?.text.endsWith('\n');
    const shown = isNewLine ? text.trimStart() : text;
    if (!shown) return;
    parts.push({ text: shown, isBold: openTags.some((tag) => BOLD_TAGS.includes(tag)) });
  };
  const breakLine = () => {
    const before = parts.at(-1);
    if (before && !before.text.endsWith('\n')) before.text = `${before.text.trimEnd()}\n`;
  };
  let textStart = 0;
  for (const { 0: whole, 1: slash, 2: name = '', index } of visible.matchAll(TAG)) {
    add(decodeEntities(visible.slice(textStart, index)));
    textStart = index + whole.length;
    const tag = name.toLowerCase();
    if (tag === 'br' || BLOCK_TAGS.includes(tag)) breakLine();
    if (!slash && tag !== 'br') openTags.push(tag);
    if (slash && openTags.includes(tag)) openTags.splice(openTags.lastIndexOf(tag), 1);
    if (tag === 'li' && !slash) add('• ');
  }
  add(decodeEntities(visible.slice(textStart)));
  const last = parts.at(-1);
  if (last) last.text = last.text.trimEnd();
  return parts;
}
