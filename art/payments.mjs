// Pictures on the screen where players choose how to pay.
import { iconAt } from './glyphs.mjs';
import { lettering } from './lettering.mjs';

/** The accepted kinds of cards, as plain text without logos. */
export const cardTypes = {
  viewBox: [0, 0, 191, 20],
  // [name, x, width]
  body: [
    ['Visa', 0, 42],
    ['Mastercard', 48, 86],
    ['RuPay', 140, 50],
  ]
    .map(
      ([name, x, width]) => `
          <rect x="${x + 0.5}" y=".5" width="${width - 1}" height="19" rx="5" fill="#F3EEFC" stroke="#DCD0EA"/>
          ${lettering(name, { x: x + width / 2, y: 14, size: 11, weight: 'SemiBold', fill: '#464F6D' })}`,
    )
    .join(''),
};

/** The app's certificates and guarantees. */
export const trustMarks = {
  viewBox: [0, 0, 280, 40],
  body: [
    ['seal-check-fill', '#74ADFF', 'ISO', 'Certified'],
    ['shield-check-fill', '#3DDC97', 'Safe', 'Payments'],
    ['dice-five-fill', '#B39DFF', 'RNG', 'Certified'],
  ]
    .map(([icon, color, ...lines], index) => {
      const x = 8 + index * 96;
      const text = lines.map((line, row) =>
        lettering(line, {
          x: x + 32,
          y: 17 + row * 13,
          size: 10.5,
          weight: 'Medium',
          fill: '#CDBDF5',
          anchor: 'start',
        }),
      );
      return iconAt(icon, x + 14, 20, 26, color) + text.join('');
    })
    .join(''),
};
