import { fireEvent, render, screen } from '@testing-library/react-native';
import { VariantSection } from './VariantSection';

const BATTLES = 0;
const TOURNAMENTS = 1;
const items = [
  { label: 'Battles', value: BATTLES },
  { label: 'Tournaments', value: TOURNAMENTS },
];

test.each([
  ['another variant', 'Tournaments', TOURNAMENTS],
  ['the current variant again, which reloads it', 'Battles', BATTLES],
])('a tap on a tab selects %s', async (_what, label, value) => {
  const onChangeValue = jest.fn();
  await render(<VariantSection items={items} selectedValue={BATTLES} onChangeValue={onChangeValue} allowTabs />);
  await fireEvent.press(screen.getByText(label));
  expect(onChangeValue.mock.calls).toEqual([[value]]);
});
