/*
 * Feeds `infoEpic` one action of each kind and compares what reaches the mocked alert.
 */
import { of } from 'rxjs';
import { showInfo, showPromt } from '@/core/requests/actions';
import { infoEpic } from '@/core/requests/epics';
import type { ActionStream } from '@/core/store/epics';
import { alert } from '@/platform/alert/alert';

jest.mock('@/platform/alert/alert', () => ({ alert: { show: jest.fn() } }));

test('dialogs can only be closed with their buttons', () => {
  const onPress = jest.fn();
  const buttons = [{ text: 'Delete', style: 'destructive' as const, onPress }];
  const actions = of(showInfo('Saved', 'See you', onPress), showPromt('Delete?', 'For good', buttons));
  // Neither action has a `next`, so the empty services are enough: `dispatch` is never called, and
  // `onPress` is passed on unwrapped, as the comparison below expects.
  infoEpic(actions as ActionStream, {} as never, {} as never).subscribe();
  expect(jest.mocked(alert.show).mock.calls).toEqual([
    [{ title: 'Saved', message: 'See you', buttons: [{ text: 'OK', onPress }], cancelable: false }],
    [{ title: 'Delete?', message: 'For good', buttons, cancelable: false }],
  ]);
});
