/**
 * Turns a position into a state and country by finding the nearest city in a fixed table, and
 * derives the list of known Indian states from the same table. A state therefore passes
 * isIndianState only if it has a row in CITIES. placeAt compares the position with every row, and
 * discards even the nearest city if it is too far away.
 */
export interface Place {
  state: string;
  country: string;
}

/**
 * Rows without a country are Indian: placeAt fills in 'India', and STATE_PLACES keeps only such
 * rows. That is why Pakistan's Punjab cannot replace the position of the Indian one.
 */
type City = [latitude: number, longitude: number, state: string, country?: string];

/**
 * The foreign cities are needed as competitors. Without the row for Dhaka, a phone there would be
 * placed in Tripura, about 0.8 degrees away.
 */
const CITIES: City[] = [
  [12.97, 77.59, 'Karnataka'],
  [15.36, 75.12, 'Karnataka'],
  [17.33, 76.83, 'Karnataka'],
  [12.87, 74.84, 'Karnataka'],
  [13.08, 80.27, 'Tamil Nadu'],
  [11.02, 76.96, 'Tamil Nadu'],
  [9.93, 78.12, 'Tamil Nadu'],
  [11.75, 79.77, 'Tamil Nadu'],
  [11.94, 79.49, 'Tamil Nadu'],
  [9.93, 76.27, 'Kerala'],
  [8.52, 76.94, 'Kerala'],
  [17.39, 78.49, 'Telangana'],
  [16.51, 80.65, 'Andhra Pradesh'],
  [17.69, 83.22, 'Andhra Pradesh'],
  [13.63, 79.42, 'Andhra Pradesh'],
  [19.08, 72.88, 'Maharashtra'],
  [18.52, 73.86, 'Maharashtra'],
  [21.15, 79.09, 'Maharashtra'],
  [20.0, 73.79, 'Maharashtra'],
  [15.49, 73.83, 'Goa'],
  [23.02, 72.57, 'Gujarat'],
  [22.3, 70.8, 'Gujarat'],
  [21.17, 72.83, 'Gujarat'],
  [26.91, 75.79, 'Rajasthan'],
  [26.24, 73.02, 'Rajasthan'],
  [28.61, 77.21, 'Delhi'],
  [28.46, 77.03, 'Haryana'],
  [31.63, 74.87, 'Punjab'],
  [30.34, 76.39, 'Punjab'],
  [31.1, 77.17, 'Himachal Pradesh'],
  [34.08, 74.8, 'Jammu & Kashmir'],
  [30.32, 78.03, 'Uttarakhand'],
  [26.85, 80.95, 'Uttar Pradesh'],
  [25.32, 82.97, 'Uttar Pradesh'],
  [23.26, 77.41, 'Madhya Pradesh'],
  [23.18, 79.99, 'Madhya Pradesh'],
  [21.25, 81.63, 'Chhattisgarh'],
  [25.59, 85.14, 'Bihar'],
  [23.34, 85.31, 'Jharkhand'],
  [20.3, 85.82, 'Odisha'],
  [22.57, 88.36, 'West Bengal'],
  [26.73, 88.4, 'West Bengal'],
  [27.33, 88.61, 'Sikkim'],
  [26.14, 91.74, 'Assam'],
  [27.47, 94.91, 'Assam'],
  [25.58, 91.89, 'Meghalaya'],
  [25.67, 94.11, 'Nagaland'],
  [24.82, 93.94, 'Manipur'],
  [23.73, 92.72, 'Mizoram'],
  [23.83, 91.28, 'Tripura'],
  [27.08, 93.61, 'Arunachal Pradesh'],
  [11.62, 92.73, 'Andaman and Nicobar Islands'],
  [30.73, 76.78, 'Chandigarh'],
  [20.27, 73.0, 'Dadra and Nagar Haveli'],
  [20.41, 72.83, 'Daman and Diu'],
  [34.15, 77.58, 'Ladakh'],
  [10.57, 72.64, 'Lakshadweep'],
  [11.94, 79.81, 'Puducherry'],
  [27.72, 85.32, 'Bagmati', 'Nepal'],
  [23.81, 90.41, 'Dhaka', 'Bangladesh'],
  [6.93, 79.86, 'Western Province', 'Sri Lanka'],
  [31.55, 74.34, 'Punjab', 'Pakistan'],
  [24.86, 67.01, 'Sindh', 'Pakistan'],
];

/**
 * Measured in degrees of latitude, about 111 km each. A distance of exactly 5 still counts as a
 * match.
 */
const MAX_DISTANCE_DEGREES = 5;

/** All Indian states, each with an approximate position: that of the last of its cities above. */
export const STATE_PLACES: Record<string, { latitude: number; longitude: number }> = Object.fromEntries(
  CITIES.filter(([, , , country]) => !country)
    .map(([latitude, longitude, state]) => [state, { latitude, longitude }] as const)
    .toSorted(([one], [other]) => one.localeCompare(other)),
);
export const INDIAN_STATES = Object.keys(STATE_PLACES);
export const isIndianState = (name: string) => INDIAN_STATES.includes(name);

/** Returns the place of the nearest large city, which is precise enough for a local test server. */
export function placeAt(latitude: number, longitude: number): Place {
  // A degree of longitude shrinks with the cosine of the latitude: at 30° north it is only about
  // 0.87 of a degree of latitude.
  const longitudeScale = Math.cos((latitude * Math.PI) / 180);
  const distanceTo = ([lat, lng]: City) => Math.hypot(lat - latitude, (lng - longitude) * longitudeScale);
  // On a tie the earlier row wins, because only a smaller distance replaces the best.
  const nearest = CITIES.reduce((best, city) => (distanceTo(city) < distanceTo(best) ? city : best));
  if (distanceTo(nearest) > MAX_DISTANCE_DEGREES) return { state: '', country: 'Abroad' };
  const [, , state, country = 'India'] = nearest;
  return { state, country };
}
