// Shows where a payment app displays the player's UPI ID, which they need for withdrawals: a phone with that app's
// profile page, on which the UPI ID is framed.
import { lettering } from './lettering.mjs';

/** `letter` and `color` stand for the payment app, whose logo we may not draw. `steps` are the texts below. */
export const upiHelp = (letter, color, steps) => ({
  viewBox: [0, 0, 300, 360],
  body: `<rect width="300" height="360" rx="20" fill="#F3EEFC"/>
<rect x="62" y="18" width="176" height="324" rx="24" fill="#2B1B47"/><rect x="70" y="26" width="160" height="308" rx="17" fill="#fff"/>
<rect x="70" y="26" width="160" height="92" rx="17" fill="${color}"/><rect x="70" y="90" width="160" height="28" fill="${color}"/>
<circle cx="150" cy="118" r="30" fill="#fff"/><circle cx="150" cy="118" r="25" fill="${color}" opacity=".25"/>${lettering(letter, { x: 150, y: 128, size: 28, fill: color })}
${lettering('Your Name', { x: 150, y: 166, size: 13, fill: '#170C29' })}
<rect x="84" y="178" width="132" height="34" rx="10" fill="#EDE4FB" stroke="#6D2AB6" stroke-width="2.5"/>${lettering('UPI ID', { x: 94, y: 191, size: 8, weight: 'Medium', fill: '#6D2AB6', anchor: 'start' })}${lettering('yourname@bank', { x: 94, y: 205, size: 11.5, weight: 'SemiBold', fill: '#170C29', anchor: 'start' })}
${steps
  .map(
    (text, index) => `
        <circle cx="92" cy="${236 + index * 28}" r="8" fill="${color}"/>
        ${lettering(String(index + 1), { x: 92, y: 239.5 + index * 28, size: 10 })}
        ${lettering(text, { x: 106, y: 240 + index * 28, size: 9.5, weight: 'Medium', fill: '#464F6D', anchor: 'start' })}`,
  )
  .join('')}`,
});
