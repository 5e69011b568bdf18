import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert, BackHandler, Text } from 'react-native';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';
import { TextBoxWithCounter } from '@/ui/inputs/note/TextBoxWithCounter';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined);
const back = jest.spyOn(BackHandler, 'addEventListener');
const pressBack = () => {
  let isHandled: boolean | null | undefined;
  act(() => {
    isHandled = back.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 });
  });
  return isHandled;
};
const answer = (index: number) => act(() => alert.mock.lastCall?.[2]?.[index].onPress?.());

const open = (props = {}) => {
  const closeNoteEditor = jest.fn();
  const saveNote = jest.fn();
  renderIn(
    <NoteEditor
      {...props}
      closeNoteEditor={closeNoteEditor}
      saveNote={saveNote}
      testID={TEST_ID.LABEL.INPUT}
      value="Old"
    />,
  );
  return { closeNoteEditor, saveNote };
};
const type = (text: string) => fireEvent.changeText(screen.getByDisplayValue(/.*/), text);
const press = (text: string) => fireEvent.press(screen.getByText(text));

beforeEach(() => {
  jest.useFakeTimers();
  alert.mockClear();
});
afterEach(() => jest.useRealTimers());

it('asks before a changed text is lost, also after the back button', () => {
  const { closeNoteEditor } = open({ animate: true });
  type('New');
  expect(pressBack()).toBe(true);
  expect(alert.mock.lastCall?.[0]).toBe('Discard entered data?');
  answer(0);
  expect(closeNoteEditor).not.toHaveBeenCalled();

  type('Old');
  press('Cancel');
  expect(alert).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(400));
  expect(closeNoteEditor.mock.calls).toEqual([[]]);
});

it('handles the back button before the form below it, even if both are mounted together', () => {
  const closeForm = jest.fn(() => true);
  renderIn(
    <>
      <BackHardwareHandler onBack={closeForm} />
      <NoteEditor closeNoteEditor={jest.fn()} saveNote={jest.fn()} value="Old" />
    </>,
  );
  type('New');
  expect(pressBack()).toBe(true);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(closeForm).not.toHaveBeenCalled();
  answer(0);
});

it('saves when it has slid out, and ignores all buttons until then', () => {
  const { closeNoteEditor, saveNote } = open({ animate: true });
  act(() => jest.advanceTimersByTime(400));
  type('  ');
  press('Save');
  type(' New ');
  press('Save');
  press('Save');
  press('Cancel');
  pressBack();
  expect(saveNote).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(400));
  expect(saveNote.mock.calls).toEqual([[' New ']]);
  expect(closeNoteEditor).not.toHaveBeenCalled();
  expect(alert).not.toHaveBeenCalled();
});

it('stays open while a message is being sent, and can be closed meanwhile', () => {
  const { closeNoteEditor, saveNote } = open({ isEmail: true });
  type('Help');
  press('Send');
  expect(saveNote.mock.calls).toEqual([['Help']]);
  press('Cancel');
  answer(1);
  expect(closeNoteEditor).toHaveBeenCalledTimes(1);
});

it('shows the length of the text in the box', () => {
  const box = (value: string, props = {}) => <TextBoxWithCounter maxLength={160} value={value} {...props} />;
  const { rerender } = renderIn(box('Hello'));
  type('Hello you!');
  rerender(box('Other'));
  expect(screen.getByText('10/160')).toBeTruthy();
  rerender(box('Other', { hideCounter: true, textRenderer: (text: string) => <Text>{`<${text}>`}</Text> }));
  expect(screen.queryByText('10/160')).toBeNull();
  expect(screen.getByText('<Hello you!>')).toBeTruthy();
});
