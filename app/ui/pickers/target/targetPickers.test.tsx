import { act, fireEvent, screen } from '@testing-library/react-native';
import type { UnitsRecord } from '@/common/units/types';
import { DEFAULT_UNITS, METRIC_UNITS } from '@/common/units/units';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import { type TargetDetail, TargetTypes } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { CardioTarget } from '@/ui/pickers/target/CardioTarget';
import { SetPicker } from '@/ui/pickers/target/SetPicker';
import { TextTarget } from '@/ui/pickers/target/TextTarget';
import { checkHintWord } from '@/ui/pickers/target/targetHints';
import { clearScreen } from '@/ui/screen/windows';

const { general, rowing, running, swimming } = CardioTypes;
const metric: UnitsRecord = { ...DEFAULT_UNITS, unitDistance: METRIC_UNITS.unitDistance };
const miles = DEFAULT_UNITS;

const openTarget = (props: Partial<Parameters<typeof CardioTarget>[0]> = {}) => {
  const onApply = jest.fn();
  const onClose = jest.fn();
  renderIn(<CardioTarget exerciseID={running} onApply={onApply} onClose={onClose} units={metric} visible {...props} />);
  return { onApply, onClose };
};
const press = (text: string) => fireEvent.press(screen.getByText(text));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

test.each([
  ['a decimal comma', running, metric, 'Kilometers', '12,5', 12.5],
  ['metres of a rower who reckons in kilometres', rowing, metric, 'Meters', '2500', 2.5],
  ['metres of a swimmer who reckons in miles', swimming, miles, 'Meters', '1609.344', 1],
])('a distance can be entered with %s', (_, exerciseID, units, label, typed, distance) => {
  const { onApply } = openTarget({ exerciseID, units });
  press('Distance');
  expect(screen.queryByText('Save')).toBeNull();
  type(label, typed);
  // The distance is too long. The field is cleared, and the previous distance still counts.
  type(label, '10001');
  expect(screen.getByLabelText(label).props.value).toBe('');
  press('Save');
  expect(onApply).toHaveBeenCalledWith({
    type: TargetTypes.DISTANCE_TYPE,
    distance: expect.closeTo(distance),
    distanceUnit: units.unitDistance,
  });
});

test('before a notification opens a screen, the whole picker closes, not only its page', () => {
  const { onClose } = openTarget();
  press('Time');
  const goOn = jest.fn();
  act(() => clearScreen(goOn));
  expect([onClose.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 1]);
});

test.each([
  ['an exercise', () => renderIn(<TextTarget onApply={jest.fn()} onClose={jest.fn()} visible />)],
  [
    'an activity',
    () => {
      openTarget({ exerciseID: general });
      press(strings.cardio.typeMyOwn);
    },
  ],
])('before a notification opens a screen, the user is asked whether to discard a typed target of %s', (_what, open) => {
  const ask = jest.spyOn(alert, 'show').mockReturnValue();
  ask.mockClear();
  open();
  type('Type in a target', '8 reps at 20 kg');
  const goOn = jest.fn();
  act(() => clearScreen(goOn));
  expect([ask.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 0]);
});

test('a time is the sum of what the fields show', () => {
  const { onApply } = openTarget();
  press('Time');
  const shown = () => ['Hours', 'Minutes', 'Seconds'].map((label) => screen.getByLabelText(label).props.value);
  type('Seconds', '90');
  expect(shown()).toEqual(['', '1', '30']);
  type('Seconds', '3.');
  expect(shown()).toEqual(['', '1', '']);
  type('Hours', '1');
  press('Save');
  expect(onApply).toHaveBeenCalledWith({ type: TargetTypes.TIME_TYPE, time: 3660 });
});

test("a value that was typed for a distance isn't used as a time", () => {
  const { onApply } = openTarget({ targetDetail: old });
  press('Distance');
  type('Kilometers', '5');
  fireEvent.press(screen.getByLabelText('Back'));
  press('Time');
  expect(screen.queryByText('Save')).toBeNull();
  type('Minutes', '20');
  press('Save');
  expect(onApply).toHaveBeenCalledWith({ type: TargetTypes.TIME_TYPE, time: 1200 });
});

const old: TargetDetail = { type: TargetTypes.DISTANCE_TYPE, distance: 2, distanceUnit: 'km' };

test.each([
  ['None', { type: TargetTypes.NONE_TYPE }],
  ['Complete with no target', { type: null }],
])('"%s" removes the old target', (choice, expected) => {
  const { onApply } = openTarget({ isScheduledPast: true, targetDetail: old });
  press(choice);
  expect(onApply).toHaveBeenCalledWith(expected);
});

test("the old target is shown in the user's current units, and can be kept", () => {
  const { onApply, onClose } = openTarget({ exerciseID: rowing, units: miles, targetDetail: old });
  press('Distance');
  expect(screen.getByLabelText('Meters').props.value).toBe('2000');
  press('Save');
  const [{ distance, distanceUnit }] = onApply.mock.calls[0];
  expect([distance.toFixed(2), distanceUnit]).toEqual(['1.24', 'miles']);

  fireEvent.press(screen.getByLabelText('Back'));
  expect(onClose).not.toHaveBeenCalled();
  fireEvent.press(screen.getByLabelText('Back'));
  expect(onClose).toHaveBeenCalled();
});

test('the number of sets changes one by one, and is reset at each opening', () => {
  const onApply = jest.fn();
  const draw = (visible: boolean, value: number) => (
    <SetPicker onApply={onApply} onClose={jest.fn()} value={value} visible={visible} />
  );
  renderIn(draw(true, 2));
  fireEvent.press(screen.getByLabelText('Fewer'));
  screen.getByText('1 set');
  fireEvent.press(screen.getByLabelText('Fewer'));
  screen.getByText('1 set');
  screen.rerender(draw(false, 2));
  screen.rerender(draw(true, 5));
  press('Save');
  expect(onApply).toHaveBeenCalledWith({ sets: 5 });
});

test.each([
  ['5km in 30 min', 'distance'],
  ['5 KM', 'distance'],
  ['30s', 'time'],
  ['Tom’s run', 'time'],
  ['Zone 2', 'interval'],
  ['10 mins', undefined],
  ['2x10min', undefined],
  ['5_km', undefined],
  ['', undefined],
])('"%s" suggests a target of type %s', (text, kind) => {
  expect(checkHintWord(text)).toBe(kind);
});
