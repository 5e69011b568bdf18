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

it('asks before a changed text is lost, also on the back button', () => {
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

it('is asked before the form that it lies over, also where a new start brings back both at once', () => {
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

it('saves once it has slid out, and is then left by nothing else', () => {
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

it('stays while a message is on its way, and can be left meanwhile', () => {
  const { closeNoteEditor, saveNote } = open({ isEmail: true });
  type('Help');
  press('Send');
  expect(saveNote.mock.calls).toEqual([['Help']]);
  press('Cancel');
  answer(1);
  expect(closeNoteEditor).toHaveBeenCalledTimes(1);
});

it('counts the text that is in the box', () => {
  const box = (value: string, props = {}) => <TextBoxWithCounter maxLength={160} value={value} {...props} />;
  const { rerender } = renderIn(box('Hello'));
  type('Hello you!');
  rerender(box('Other'));
  expect(screen.getByText('10/160')).toBeTruthy();
  rerender(box('Other', { hideCounter: true, textRenderer: (text: string) => <Text>{`<${text}>`}</Text> }));
  expect(screen.queryByText('10/160')).toBeNull();
  expect(screen.getByText('<Hello you!>')).toBeTruthy();
});
