/** Replaces characters that the built-in font of PDF readers may lack, and escapes those that have a meaning in PDF. */
const pdfText = (text: string) => text.replace(/[^\x20-\x7e]/g, '?').replace(/[\\()]/g, '\\$&');

/** Writes "Rs.", because the built-in font has no rupee sign. */
export const formatRupees = (paise: number) => `Rs. ${(paise / 100).toFixed(2)}`;

/** Returns the PDF command that writes a text. The position is in points, from the bottom left of the page. */
const write = (font: string, size: number, x: number, y: number, text: string) =>
  `BT /${font} ${size} Tf ${x} ${y} Td (${pdfText(text)}) Tj ET`;

/** Returns a PDF file of one page, with a title and a table of two columns. */
export function pdfOf({ title, rows }: { title: string; rows: [name: string, value: string][] }): Buffer {
  // The more rows there are, the smaller they become, so that all fit on the page.
  const rowHeight = Math.min(24, 700 / rows.length);
  const textSize = Math.min(11, rowHeight);
  const content = [
    write('Bold', 22, 56, 770, title),
    ...rows.flatMap(([name, value], row) => [
      write('Text', textSize, 56, 730 - row * rowHeight, name),
      write('Text', textSize, 220, 730 - row * rowHeight, value),
    ]),
  ].join('\n');
  const font = (name: string) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} >>`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /Text 5 0 R /Bold 6 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    font('Helvetica'),
    font('Helvetica-Bold'),
  ];
  let text = '%PDF-1.4\n';
  // A PDF ends with a table of the positions at which its objects begin.
  const offsets = objects.map((object, index) => {
    const offset = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return offset;
  });
  const offsetTable = offsets.map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`).join('');
  const size = objects.length + 1;
  const end = `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return Buffer.from(`${text}xref\n0 ${size}\n0000000000 65535 f \n${offsetTable}${end}`, 'latin1');
}
