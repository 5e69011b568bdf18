import { openAuthSessionAsync } from 'expo-web-browser';
import { of, Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import type { Action } from '@/core/store/action';
import { ActionStream, type Epic } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import * as health from '@/feature/progress/healthSync/actions';
import { fitbitRootEpic } from '@/feature/progress/healthSync/epics/partners/fitbit';
import { mfpRootEpic } from '@/feature/progress/healthSync/epics/partners/mfp';
import { mfpDiaryShareRootEpic } from '@/feature/progress/healthSync/epics/partners/mfpDiaryShare';
import { partnerAppsEpic } from '@/feature/progress/healthSync/epics/partners/partnerApps';
import { mfpReducer } from '@/feature/progress/healthSync/reducer/partners';
import { network } from '@/platform/network/network';

jest.mock('expo-web-browser', () => ({ openAuthSessionAsync: jest.fn() }));

const settle = () => new Promise((resolve) => setTimeout(resolve));

/** Runs an epic, and returns the types of the actions that it emits. */
const run = (epic: Epic, services: object, changes: object = {}) => {
  const actions = new ActionStream();
  const seen: Action[] = [];
  const state = { ...stateOf('fullClient'), ...changes } as any;
  epic(
    actions as any,
    { getState: () => state, dispatch: jest.fn() } as any,
    servicesWith({ User, ...services }),
  ).subscribe((action: any) => seen.push(action));
  return { send: (action: Action) => actions.next(action), types: () => seen.splice(0).map(({ type }) => type) };
};

test('a status without a time is ignored, and a disconnected partner’s status reloads no tiles', () => {
  const answers: Subject<object>[] = [];
  const getStatus$ = () => {
    answers.push(new Subject());
    return answers.at(-1);
  };
  const { send, types } = run(fitbitRootEpic, { fitbitService: { getStatus$ } });
  const loadStatus = (status: object) => {
    send(health.getFitbitLastSyncedDate());
    answers.at(-1)?.next(status);
    return types();
  };
  const lastSyncedAt = '2024-03-05 10:00:00';
  expect(loadStatus({ connected: true })).toEqual([]);
  expect(loadStatus({ connected: false, lastSyncedAt })).toEqual(['STORE_GET_FITBIT_SYNCED_DATE']);
  expect(loadStatus({ connected: true, lastSyncedAt })).toHaveLength(4);
});

test('a late token opens no page on another screen, and a second press requests no second token', async () => {
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
  let screen = 'MfpApp';
  const token = new Subject<object>();
  const getConnectionToken$ = jest.fn(() => token);
  const { send, types } = run(partnerAppsEpic, {
    NavigationService: { selectors: { currentScreenKey: () => screen } },
    mfpService: {},
    oAuth2Service: { getConnectionToken$ },
  });
  send(health.openMFPConnectWebView());
  send(health.openMFPConnectWebView());
  await settle();
  screen = 'Calendar';
  token.next({ data: { connectionToken: 'once' } });
  expect([getConnectionToken$.mock.calls.length, types()]).toEqual([1, []]);
});

test('Fitbit is connected in the browser, and the server’s settings tell the result', async () => {
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
  const { send, types } = run(partnerAppsEpic, {
    NavigationService: { selectors: { currentScreenKey: () => 'FitbitApp' } },
    mfpService: {},
    oAuth2Service: { getConnectionToken$: () => of({ data: { connectionToken: 'once' } }) },
  });
  const visit = async (end: object) => {
    jest.mocked(openAuthSessionAsync).mockResolvedValueOnce(end as never);
    send(health.openFitbitConnectWebView());
    await settle();
    return types();
  };
  expect(await visit({ type: 'success', url: 'quillmoor://action=oAuth.link&result=success' })).toEqual([
    'DEEP_LINK_RECEIVE',
  ]);
  expect(jest.mocked(openAuthSessionAsync).mock.lastCall).toEqual([
    expect.stringContaining('token=once'),
    'quillmoor://',
    { preferEphemeralSession: true },
  ]);
  // The page may end without a link, so that the user closes it.
  expect(await visit({ type: 'cancel' })).toEqual(['CONNECT_APP_SUCCESS']);
});

test('meals open the partner’s app if it is connected, otherwise the screen to connect it', () => {
  const open = jest.spyOn(externalLinks, 'openPartnerApp').mockResolvedValue(undefined);
  const lead = (mfpConnected?: boolean) => {
    const { user, userSettings } = stateOf('fullClient');
    const settings = { ...userSettings, [user.userid ?? 0]: { mfpConnected } };
    const { send, types } = run(
      partnerAppsEpic,
      { mfpService: {}, NavigationService: {}, oAuth2Service: {} },
      { userSettings: settings },
    );
    send(health.redirectToMFP());
    return types().length;
  };
  expect([lead(), open.mock.calls.length]).toEqual([1, 0]);
  expect([lead(true), open.mock.calls]).toEqual([0, [['mfp']]]);
});

test('an older status response doesn’t undo the sharing of the diary', () => {
  const [early, late, share] = [new Subject<object>(), new Subject<object>(), new Subject<object>()];
  const getStatus$ = jest.fn().mockReturnValueOnce(early).mockReturnValueOnce(late);
  let state = mfpReducer(undefined, { type: 'start' });
  const actions = new ActionStream();
  const services = servicesWith({ User, mfpService: { getStatus$, enableDiaryShare$: () => share } as any });
  for (const epic of [mfpRootEpic, mfpDiaryShareRootEpic]) {
    epic(actions as any, { getState: () => ({ mfp: state }) } as any, services).subscribe((action: any) => {
      state = mfpReducer(state, action);
      actions.next(action);
    });
  }
  actions.next(health.mfpGetStatus());
  actions.next(health.enableMfpDiaryShare(true));
  share.next({});
  share.complete();
  early.next({ connected: true, diaryShare: false, lastSyncedAt: null });
  expect(state).toMatchObject({ diaryShare: true, isEnableInProgress: false });
});
