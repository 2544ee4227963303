import { NavigationRouteContext } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { MainButton } from '../MainButton';
import { TextField } from './TextField';

function Form({ name, isBusy }: { name: string; isBusy: boolean }) {
  const [text, setText] = useState('');
  return (
    <NavigationRouteContext value={{ key: name, name }}>
      <TextField label={name} value={text} onChangeText={setText} />
      <MainButton title="Send" isBusy={isBusy} onPress={() => {}} />
    </NavigationRouteContext>
  );
}

test('text fields ignore typing while a button of the same screen is busy', () => {
  const forms = (isBusy: boolean) => (
    <>
      <Form name="Front" isBusy={isBusy} />
      <Form name="Other screen" isBusy={false} />
    </>
  );
  const type = (text: string) => {
    for (const name of ['Front', 'Other screen']) fireEvent.changeText(screen.getByLabelText(name), text);
  };
  render(forms(false));
  type('sent');
  screen.rerender(forms(true));
  type('corrected');
  expect(screen.getByLabelText('Front')).toHaveDisplayValue('sent');
  expect(screen.getByLabelText('Other screen')).toHaveDisplayValue('corrected');
  screen.rerender(forms(false));
  type('next');
  expect(screen.getByLabelText('Front')).toHaveDisplayValue('next');
});
