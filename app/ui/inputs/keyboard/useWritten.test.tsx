import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';
import { alert } from '@/platform/alert/alert';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { BaseInput } from '@/ui/inputs/BaseInput';
import { useWritten } from '@/ui/inputs/keyboard/useWritten';

type Props = { onSave: (text: string) => void; onLeave: () => void };
const Form = ({ onSave, onLeave }: Props) => {
  const [text, setText] = useState('');
  const [saved, setSaved] = useState('');
  const leave = useUnsaved(() => text !== saved);
  const save = useWritten(() => {
    onSave(text);
    setSaved(text);
  });
  return (
    <>
      <BaseInput accessibilityLabel="Note" onChangeText={setText} value={text} />
      <Text onPress={save}>Save</Text>
      <Text onPress={() => leave(onLeave)}>Leave</Text>
    </>
  );
};
const press = (name: string) => fireEvent.press(screen.getByText(name));

beforeEach(() => {
  jest.useFakeTimers();
});

const start = () => {
  const focused = jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockReturnValue({ blur() {} } as never);
  const done: string[] = [];
  jest.spyOn(alert, 'show').mockImplementation(() => void done.push('asked'));
  render(<Form onLeave={() => done.push('left')} onSave={(text) => done.push(`saved ${text}`)} />);
  const field = screen.getByLabelText('Note');
  fireEvent.changeText(field, 'Every dya');
  return { done, field, focused };
};

it('saves the corrected text once, before the user can leave', () => {
  const { done, field, focused } = start();
  press('Save');
  focused.mockReturnValue(null as never);
  press('Save');
  press('Leave');
  expect(done).toEqual([]);
  fireEvent.changeText(field, 'Every day');
  fireEvent(field, 'blur');
  // Runs one timer at a time, because React renders between them.
  for (const _press of ['Save', 'Leave']) act(() => jest.advanceTimersToNextTimer());
  expect(done).toEqual(['saved Every day', 'left']);

  fireEvent.changeText(field, 'Never');
  press('Save');
  expect(done).toEqual(['saved Every day', 'left', 'saved Never']);
});

it('saves the text even if the screen was removed with its field', () => {
  const { done } = start();
  press('Save');
  screen.unmount();
  act(() => jest.runAllTimers());
  expect(done).toEqual(['saved Every dya']);
});
