import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { loadingGroupSettings } from '@/common/group/actions';
import type { GroupSettings } from '@/common/group/types';
import { type PersonKey, stateOf } from '@/common/testing/people';
import { clearData } from '@/core/appEvents/actions';
import { appUpdateReducer } from '@/core/appUpdate/reducer';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { createClearReducer } from '@/core/persistence/createPersistedReducers';
import type { RootState } from '@/core/store/state';
import { alert } from '@/platform/alert/alert';
import { system } from '@/platform/system/system';
import { AppUpdate } from '@/ui/launch/update/AppUpdate';

jest.mock('@/core/externalLinks/externalLinks', () => ({ externalLinks: { openApp: jest.fn() } }));
const show = jest.spyOn(alert, 'show').mockImplementation(() => undefined);
jest.replaceProperty(system, 'appVersion', '5.9.9');

const stores = { latestIOSVersion: '5.10.0', latestAndroidVersion: '5.9.9', iosLink: 'itms-apps://quillmoor' };

/** Renders the update prompt for a person's business. The returned `dispatch` sends the action that starts the check. */
const open = (appVersion: GroupSettings['appVersion'], person: PersonKey = 'clubClient') => {
  const state = stateOf(person);
  const [[userId, document]] = Object.entries(state.groupSettings);
  const groupSettings = { [userId]: { ...document, appVersion } };
  const reducer = createClearReducer(appUpdateReducer);
  const store = legacy_createStore((last: RootState | undefined, action) => ({
    ...state,
    groupSettings,
    appUpdate: reducer(last?.appUpdate, action),
  }));
  const prompt = (
    <Provider store={store}>
      <AppUpdate />
    </Provider>
  );
  return { ...render(prompt), dispatch: (action: any) => act(() => store.dispatch(action)) };
};

beforeEach(() => show.mockClear());

test('a newer version is announced once, when the settings have been loaded', () => {
  const { dispatch } = open({ ...stores, updateAction: 'versionUpdateNotify' });
  expect(show).not.toHaveBeenCalled();
  dispatch(loadingGroupSettings(true));
  dispatch(loadingGroupSettings(true));
  expect(show).toHaveBeenCalledTimes(1);

  const [{ title, buttons = [], cancelable }] = show.mock.calls[0];
  expect([title, ...buttons.map(({ text }) => text)]).toEqual(['Update Alert!', 'Update Now', 'Update Later']);
  expect(cancelable).toBeFalsy();
  buttons[0].onPress?.();
  expect(externalLinks.openApp).toHaveBeenCalledWith('itms-apps://quillmoor');

  // The next user may belong to another business, so the check runs again.
  dispatch(clearData());
  dispatch(loadingGroupSettings(true));
  expect(show).toHaveBeenCalledTimes(2);
});

test.each<[string, GroupSettings['appVersion'], PersonKey, number | undefined]>([
  ['a forced update has no button to skip it', { ...stores, updateAction: 'forceUpdate' }, 'clubClient', 1],
  ['an update without an action has no such button either', stores, 'clubClient', 1],
  ['a business can turn the message off', { ...stores, updateAction: 'noAction' }, 'clubClient', undefined],
  ['an unknown latest version shows no message', { updateAction: 'forceUpdate' }, 'clubClient', undefined],
  ['businesses other than clubs show no message', { ...stores, updateAction: 'forceUpdate' }, 'fullClient', undefined],
])('%s', (_case, appVersion, person, buttons) => {
  open(appVersion, person).dispatch(loadingGroupSettings(true));
  expect(show.mock.calls[0]?.[0].buttons?.length).toBe(buttons);
});
