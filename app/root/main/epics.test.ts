import { Subject } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { openTab, openTabTrainer, popToTop, setMainScreenTab } from '@/common/navigation/actions';
import { selectors } from '@/common/navigation/navigationService';
import { inSessionOf, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { openSession } from '@/feature/people/clients/actions/session';
import { alert } from '@/platform/alert/alert';
import { openTabEpics } from '@/root/main/epics';

jest.mock('@/platform/alert/alert', () => ({ alert: { show: jest.fn() } }));
afterEach(() => jest.mocked(alert.show).mockClear());

const answerTo = (state: RootState, action: unknown) => {
  const actions = new Subject<any>();
  const emitted: unknown[] = [];
  const store = { getState: () => state, dispatch: jest.fn() };
  openTabEpics(actions as any, store, { Group, User } as any).subscribe((one) => emitted.push(one));
  actions.next(action);
  return emitted;
};

const trainer = stateOf('trainer');
const client = stateOf('fullClient');
const session = inSessionOf(trainer, 'fullClient');

test.each([
  ['a client', client, ['Calendar', undefined]],
  ["a trainer in a client's session", session, ['Calendar', undefined]],
  ['a trainer', trainer, [undefined, 'Appts']],
])("for %s, only opens tabs of the user's own main screen", (_who, state, [clientTab, trainerTab]) => {
  const shown = (tab?: string) => (tab ? [setMainScreenTab(tab)] : []);
  expect(answerTo(state, openTab('Calendar'))).toEqual(shown(clientTab));
  expect(answerTo(state, openTabTrainer('Appts'))).toEqual(shown(trainerTab));
});

test('selects the tab and closes the screens above it if requested', () => {
  expect(answerTo(client, openTab('Plans', true))).toEqual([setMainScreenTab('Plans'), popToTop()]);
});

test("a tab isn't opened during a workout, nor from a client's account without asking", () => {
  const screen = jest
    .spyOn(selectors, 'isScreenInRoutes')
    .mockImplementation((name) => () => name === 'WorkoutInterval');
  expect(answerTo(client, openTab('Calendar', true))).toEqual([]);
  screen.mockRestore();
  expect(answerTo(session, openTabTrainer('Appts', true))).toEqual([]);
  expect(jest.mocked(alert.show).mock.calls.map(([{ title }]) => title)).toEqual([
    'Please finish your session',
    'Switch to your account',
  ]);
});

test("a trainer with an open item of a client opens the tab in that client's account", () => {
  const [open, own] = [{ ...trainer, clientContext: { clientID: 11 } }, openTab('MealPlanner', true)];
  expect(answerTo(open, own)).toEqual([openSession(11, 'switchInto', 'MealPlanner')]);
  expect(answerTo(open, openTab('Calendar'))).toEqual([]);
  expect(answerTo(trainer, own)).toEqual([]);
});

test('in the redesigned look, "Dash" opens the tab "Home"', () => {
  expect(answerTo(stateOf('clubClient'), openTab('Dash'))).toEqual([setMainScreenTab('Home')]);
  expect(answerTo(client, openTab('Dash'))).toEqual([setMainScreenTab('Dash')]);
});
