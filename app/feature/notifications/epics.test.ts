import { Subject } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { inSessionOf, type PersonKey, people, stateOf } from '@/common/testing/people';
import { setUserSettings } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { openNotificationCenter } from '@/feature/notifications/actions';
import { openNotificationCenterEpic, pushOpenEpics } from '@/feature/notifications/epics';
import { processMessage } from '@/feature/notifications/processMessage';

const press = (key: PersonKey, data: object) => {
  const actions = new Subject<Action>();
  const answers: unknown[][] = [];
  const store = { getState: () => stateOf(key), dispatch: jest.fn() };
  pushOpenEpics(actions as any, store, { User } as any).subscribe(({ type, payload }) =>
    answers.push(payload ? [type, Object.values(payload)[0]] : [type]),
  );
  for (const action of processMessage({ data })) actions.next(action);
  return answers;
};

test.each<[string, PersonKey, object, unknown[][]]>([
  ["a client's day", 'fullClient', { action: 'calendar.open', local: 1 }, [['OPEN_TAB', 'Calendar']]],
  ["a trainer's day", 'trainer', { action: 'calendar.open', local: 1 }, [['OPEN_TAB_TRAINER', 'Appts']]],
  [
    'an appointment',
    'trainer',
    { action: 'appointment.open', local: 1, eventID: 7 },
    [['OPEN_NOTIFICATION_APPOINTMENT', 7]],
  ],
])('a reminder opens %s', (_, key, data, expected) => {
  expect(press(key, data)).toEqual([['REFRESH_CALENDAR'], ...expected]);
});

test('a link that names the same action opens nothing', () => {
  expect(press('trainer', { action: 'appointment.open', eventID: 7 })).toEqual([]);
});

test('who opens the notification centre has seen the news, also in the middle of a session with a client', () => {
  const state = inSessionOf(stateOf('trainer'), 'fullClient');
  const { id } = people.trainer.profile;
  state.userSettings[id] = { ...state.userSettings[id], hasNewNotification: true };
  const actions = new Subject<Action>();
  const answers: Action[] = [];
  const store = { getState: () => state, dispatch: jest.fn() };
  openNotificationCenterEpic(actions as any, store, { Group, User } as any).subscribe((action) => answers.push(action));
  actions.next(openNotificationCenter());
  expect(answers[0]).toEqual(navigateTo('NotificationCenter', { transition: { type: 'slideVertical' } }));
  expect(answers.at(-1)).toEqual(setUserSettings(id, { hasNewNotification: false }));
});
