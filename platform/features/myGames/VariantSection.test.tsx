import { fireEvent, render, screen } from '@testing-library/react-native';
import { VariantSection } from './VariantSection';

const items = [
  { label: 'Battles', value: 0 },
  { label: 'Tournaments', value: 1 },
];

test.each([
  ['another variant', 'Tournaments', 1],
  ['the current variant again, which reloads it', 'Battles', 0],
])('a press selects %s', async (_what, label, value) => {
  const onChangeValue = jest.fn();
  await render(<VariantSection items={items} selectedValue={0} onChangeValue={onChangeValue} allowTabs />);
  await fireEvent.press(screen.getByText(label));
  expect(onChangeValue.mock.calls).toEqual([[value]]);
});
