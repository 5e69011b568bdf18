import { Subject } from 'rxjs';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import { wsCheck } from '@/feature/community/messenger/actions/socket';
import { socketEpics } from '@/feature/community/messenger/epics/live/socket';
import { appState } from '@/platform/appState/appState';

jest.mock('@/core/socket/deviceId', () => ({ getDeviceId: async () => 'phone' }));

test.each([
  ['active', ['connect', 'check', 'check']],
  // `check` doesn't open the first connection.
  ['background', ['close', 'connect', 'check']],
])(
  'an app that starts in the state "%s" and comes to the front calls these functions of the web socket: %s',
  async (state, expected) => {
    const current = jest.spyOn(appState, 'current', 'get').mockReturnValue(state);
    const asked: string[] = [];
    const Ws = Object.fromEntries(['connect', 'check', 'close'].map((name) => [name, () => asked.push(name)]));
    const actions = new Subject<object>();
    const store = { getState: () => ({ user: {} }), dispatch: jest.fn() };
    const User = { accessToken: () => 'token' };
    socketEpics(actions as any, store as any, { User, Ws } as any).subscribe((action) => actions.next(action));
    actions.next(appRehydrateFinished());
    await new Promise(setImmediate);
    current.mockReturnValue('active');
    actions.next(wsCheck());
    actions.next(wsCheck());
    await new Promise(setImmediate);
    expect(asked).toEqual(expected);
  },
);
