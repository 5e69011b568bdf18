/*
 * Renders the tab of a small extension with a store and a mocked web view, then checks when the
 * partner's page starts anew and which of its messages get a response. Each mount of the mocked
 * web view counts as a page start. Messages enter through the onMessage prop of the latest render,
 * and their effects show up as answers or as dispatched actions.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { Component } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import {
  getExtToken,
  getJxUserClub,
  savePartnerDeepLink,
  savePartnerHeader,
  storeExtensionToken,
} from '@/common/extensions/actions';
import { extensionsReducer } from '@/common/extensions/reducer';
import { stateOf } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { ExtensionTab } from '@/feature/home/extensions/components/ExtensionTab';
import { PartnerPage } from '@/feature/home/extensions/components/PartnerPage';
import type { Bridge } from '@/feature/home/extensions/types';

/**
 * Jest moves jest.mock calls above these lines and accepts outer variables in a factory if their
 * names begin with "mock".
 */
const mockMounted = jest.fn();
const mockPage = jest.fn();
jest.mock('@/platform/webView/WebView', () => ({
  WebView: class extends (jest.requireActual('react').Component as typeof Component) {
    /**
     * React mounts a new instance when the page's key changes, but not on a plain re-render, so
     * the calls count page starts.
     */
    componentDidMount = mockMounted;
    render() {
      mockPage(this.props);
      return null;
    }
  },
}));
const mockPoints = (bridge: Bridge) => (
  <>
    <Text>{`${bridge.getUserInfo().firstName} ${bridge.getUserToken() ?? 'without token'}`}</Text>
    <PartnerPage address="https://partner.example.com" bridge={bridge} />
  </>
);
// The arrow function around mockPoints delays its use until the screen renders. The factory
// already runs during the imports, when the constant has no value yet.
jest.mock('@/feature/home/extensions/manifest', () => ({
  extensionManifest: { Rewards: { id: 'perkville', screens: [{ name: 'Points' }] } },
  extensionLibraries: { Rewards: { Points: (bridge: Bridge) => mockPoints(bridge) } },
}));

beforeEach(() => jest.clearAllMocks());

const open = () => {
  const dispatched: unknown[] = [];
  // Only the extensions part goes through its reducer. The rest of the state stays as stateOf
  // built it.
  const store = createStore((state: RootState = stateOf('clubClient'), action) => {
    dispatched.push(action);
    return { ...state, extensions: extensionsReducer(state.extensions, action) };
  });
  // Removes the initial action that createStore dispatches itself.
  dispatched.length = 0;
  render(
    <Provider store={store}>
      <ExtensionTab route={{ name: 'Rewards.Points' }} navigation={{ isFocused: () => true }} />
    </Provider>,
  );
  return {
    dispatched,
    send: (action: Action) => act(() => void store.dispatch(action)),
  };
};

test('an extension requests its token once, and restarts when the token arrives and when a link opens it', () => {
  const { dispatched, send } = open();
  screen.getByText('Mia without token');
  expect(dispatched).toEqual([getExtToken(), getJxUserClub()]);

  // A token for another extension must not restart this page.
  send(storeExtensionToken('other', 'Other', 'wrong', '2030-01-01'));
  expect(mockMounted).toHaveBeenCalledTimes(1);
  // The first part of the page's key changes from false to true, which causes the second mount.
  send(storeExtensionToken('perkville', 'Rewards', 'right', '2030-01-01'));
  screen.getByText('Mia right');
  expect(mockMounted).toHaveBeenCalledTimes(2);
  // The link changes the second part of the key, which causes the third mount.
  send(savePartnerDeepLink('quillmoor://perkville?offer=7', 'perkville'));
  expect(mockMounted).toHaveBeenCalledTimes(3);
});

test('a page gets responses only to the calls that it may make', () => {
  const { dispatched } = open();
  dispatched.length = 0;
  const ask = (message: unknown) => {
    const answer = jest.fn();
    const text = typeof message === 'string' ? message : JSON.stringify(message);
    act(() => mockPage.mock.lastCall?.[0].onMessage(text, answer));
    return answer.mock.calls.map(([given]) => JSON.parse(given));
  };
  expect(ask({ id: 7, call: 'getReturnLink' })).toEqual([{ id: 7, result: 'quillmoor://' }]);
  // None of these names an own key of the page's calls. Text that isn't JSON and null are parsed
  // to {}, 7 has no `call` property, "constructor" is merely inherited, and ['dispatch'] converts
  // to the unknown key "dispatch".
  for (const message of ['hello', 'null', '7', {}, { call: 'constructor' }, { call: ['dispatch'] }]) {
    expect(ask(message)).toEqual([]);
  }
  ask({ call: 'updateHeader', argument: { toString: 'x' } });
  // The title has 42 characters and is cut to 40, so the final "23" is lost. The object sent
  // before it isn't a string and leads to no action.
  ask({ call: 'updateHeader', argument: `${'1'.repeat(40)}23` });
  expect(dispatched).toEqual([savePartnerHeader('Rewards.Points', '1'.repeat(40))]);
});
