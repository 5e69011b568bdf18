/*
 * Tests the dialogs from request to answer: text prompts, queued alerts, shared questions, and the
 * box that animates content in and out. Prompts and alerts are requested through `alertPrompt` and
 * appear in a rendered `AlertPromtProvider`. The tests of shared questions and of leaving a form
 * replace the platform alert with a spy, so no real alert has to be answered.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { leaveForms$ } from '@/common/navigation/unsaved';
import { alert } from '@/platform/alert/alert';
import { AlertPromtProvider } from '@/ui/dialogs/AlertPromtProvider';
import { AnimatedBox, fade } from '@/ui/dialogs/AnimatedBox';
import { showDeleteAlert, showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { alertPrompt, type PromptRequest } from '@/ui/dialogs/alertPrompt';
import { Dialog } from '@/ui/dialogs/Dialog';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const isDisabled = (label: string) => screen.getByRole('button', { name: label }).props.accessibilityState.disabled;

test('a prompt returns its text, but not while the text is blank', () => {
  const rename = jest.fn();
  render(<AlertPromtProvider />);
  const ask = () =>
    act(() =>
      alertPrompt.prompt(
        'Name',
        '',
        [
          { text: 'Cancel', onPress: null },
          { text: 'Rename', disableAble: true, onPress: rename },
        ],
        { defaultValue: '287' },
      ),
    );
  ask();
  // Finds the field by its default text, so it works just while the field still shows 287. The
  // later call with 'Legs' therefore also proves that the second prompt starts with the default
  // again.
  const type = (text: string) => fireEvent.changeText(screen.getByDisplayValue('287'), text);
  expect(isDisabled('Rename')).toBe(false);
  // Two spaces count as blank. Rename becomes disabled, while Cancel, which has no `disableAble`,
  // stays usable.
  type('  ');
  expect([isDisabled('Rename'), isDisabled('Cancel')]).toEqual([true, false]);
  // The keyboard's submit key is a second way to send the text. The empty call list below shows
  // that it respects the blank check too.
  fireEvent(screen.getByDisplayValue('  '), 'submitEditing');
  fireEvent.press(screen.getByText('Cancel'));
  expect([screen.queryByText('Name'), rename.mock.calls]).toEqual([null, []]);

  // The next prompt starts with its default text again.
  ask();
  type('Legs');
  fireEvent.press(screen.getByText('Rename'));
  expect([screen.queryByText('Name'), rename.mock.calls]).toEqual([null, [['Legs']]]);
});

test('a prompt on a screen asks before something else closes it', () => {
  const ask = jest.spyOn(alert, 'show').mockReset();
  const goOn = jest.fn();
  const request: PromptRequest = {
    title: 'Name',
    message: '',
    validator: () => true,
    defaultValue: 'Soup',
    placeholder: '',
    keyboardType: 'default',
  };
  // The context value is an empty object because the dialog merely has to find itself on a screen
  // here.
  render(
    <NavigationContext value={{} as never}>
      <Dialog onClose={() => undefined} request={request} />
    </NavigationContext>,
  );
  fireEvent.changeText(screen.getByDisplayValue('Soup'), 'Late soup');
  // Leaving asks through the spied alert. Nobody answers it, so one question is recorded and
  // `goOn` isn't called.
  leaveForms$().subscribe(goOn);
  expect([ask.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 0]);
});

test('dialogs appear one after the other, and code can close them without an answer', () => {
  const answer = jest.fn();
  render(<AlertPromtProvider />);
  act(() => {
    alertPrompt.alert('First', 'Message', [{ text: 'Yes', onPress: answer }]);
    // Without a list of buttons an alert gets a default OK button, which is pressed below.
    alertPrompt.alert('Second');
  });
  expect(screen.queryByText('Second')).toBeNull();
  // Closing from code skips the callback of the button, and the next alert in the queue takes the
  // place of the first.
  act(alertPrompt.dismiss);
  expect([screen.queryByText('First'), answer.mock.calls]).toEqual([null, []]);
  fireEvent.press(screen.getByText('OK'));
  expect(screen.queryByText('Second')).toBeNull();
});

test('a shared question runs its action only if the user presses the button for it', () => {
  const show = jest.spyOn(alert, 'show').mockImplementation();
  const onPress = jest.fn();
  showDeleteAlert(onPress);
  expect(show).toHaveBeenLastCalledWith(
    expect.objectContaining({ title: 'Delete this item?', message: '', cancelable: false }),
  );
  // Relies on the order of the buttons: cancel first, then the one that runs the action.
  const [cancel, remove] = show.mock.lastCall?.[0].buttons ?? [];
  cancel.onPress?.();
  expect(onPress).not.toHaveBeenCalled();
  remove.onPress?.();
  // `[[]]` stands for one call without arguments, so the action doesn't receive a press event or a
  // text.
  expect([remove.text, onPress.mock.calls]).toEqual(['Delete', [[]]]);

  showDiscardAlert(onPress, 'Leave the note?');
  expect(show.mock.lastCall?.[0].title).toBe('Leave the note?');
});

test('an animated box renders its content until it is hidden, and nothing after that', () => {
  jest.useFakeTimers();
  const callback = jest.fn();
  const box = (visible: boolean) => (
    <AnimatedBox callback={callback} duration={200} styleBuilder={fade} visible={visible}>
      <Text>Menu</Text>
    </AnimatedBox>
  );
  const { rerender } = render(box(false));
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));
  // A box that starts hidden has nothing to animate, so `callback` isn't called. The wait of 300
  // ms is longer than the duration of 200 ms, so an animation would have ended by now.
  pass(300);
  expect([screen.toJSON(), callback.mock.calls]).toEqual([null, []]);

  rerender(box(true));
  screen.getByText('Menu');
  pass(300);
  rerender(box(false));
  // The content has to survive the first render with `visible` false, or there would be nothing
  // left to fade out.
  screen.getByText('Menu');
  pass(300);
  expect([screen.toJSON(), callback.mock.calls]).toEqual([null, [[true], [false]]]);
  jest.useRealTimers();
});
