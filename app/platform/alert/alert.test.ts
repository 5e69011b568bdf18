import { Alert, AppState } from 'react-native';
import { alert } from '@/platform/alert/alert';

const system = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined);
const titles = () => system.mock.calls.map(([title]) => title);
const press = (index: number) => system.mock.lastCall?.[2]?.[index].onPress?.();

test("shows alerts one after the other, and calls only the pressed button's callback", () => {
  const onPress = jest.fn();
  alert.show({ title: 'first', buttons: [{ text: 'No' }, { text: 'Yes', onPress }] });
  alert.show({ title: 'second', buttons: [] });
  alert.show({ title: 'third', cancelable: true });
  expect(titles()).toEqual(['first']);

  press(1);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(system.mock.lastCall).toMatchObject(['second', '', [{ text: 'OK' }], { cancelable: false }]);
  press(0);
  // Closed with the back button.
  system.mock.lastCall?.[3]?.onDismiss?.();
  alert.show({ title: 'fourth' });
  expect(titles()).toEqual(['first', 'second', 'third', 'fourth']);
  press(0);
});

test('buttons do nothing after `dismissAll`, even if the system keeps the alert open', () => {
  const onPress = jest.fn();
  system.mockClear();
  for (const title of ['shown', 'waiting']) alert.show({ title, buttons: [{ text: 'Delete', onPress }] });
  alert.dismissAll();
  press(0);
  alert.show({ title: 'next' });
  expect([titles(), onPress.mock.calls]).toEqual([['shown', 'next'], []]);
  press(0);
});

test('ignores an identical alert, unless the first was closed or the callbacks differ', () => {
  system.mockClear();
  const ask = () => alert.show({ title: 'asked', buttons: [{ text: 'Yes', onPress: () => undefined }] });
  for (let count = 0; count < 2; count++) alert.show({ title: 'told' });
  ask();
  ask();
  for (let count = 0; count < 3; count++) press(0);
  alert.show({ title: 'told' });
  expect(titles()).toEqual(['told', 'asked', 'asked', 'told']);
  press(0);
});

test('an alert waits until the app is in the foreground', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  AppState.currentState = 'background';
  system.mockClear();
  alert.show({ title: 'from a notification' });
  expect(titles()).toEqual([]);
  listen.mock.calls[0][1]('active');
  expect(titles()).toEqual(['from a notification']);
});
