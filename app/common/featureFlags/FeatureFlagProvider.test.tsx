/*
 * Tests which look components get outside a provider, inside one, and inside a nested one with an
 * override. A real store with the real flags reducer is used, so that a dispatched flag reaches
 * the components as it does in the app.
 */
import { combineReducers } from '@reduxjs/toolkit';
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { updateFeatureFlag } from '@/common/featureFlags/actions';
import { FeatureFlagProvider, useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { featureFlagsReducer } from '@/common/featureFlags/reducer';
import { stateOf } from '@/common/testing/people';

const REDESIGNED = { allowTotalRedesign: true };
/**
 * Shows its place and its look as one text, so that a single query checks both.
 */
const Look = ({ of }: { of: string }) => (
  <Text>{`${of} ${useFeatureFlags().allowTotalRedesign ? 'redesigned' : 'classic'}`}</Text>
);

test("components get the current user's look, or the one that an override sets", () => {
  const { user, groupSettings } = stateOf('fullClient');
  const reducer = combineReducers({
    // The user and the settings never change here, so constant reducers are enough.
    user: () => user,
    groupSettings: () => groupSettings,
    featureFlags: featureFlagsReducer,
  });
  const store = createStore(reducer);
  render(
    <Provider store={store}>
      <Look of="outside" />
      <FeatureFlagProvider>
        <Look of="app" />
        <FeatureFlagProvider overrides={REDESIGNED}>
          <Look of="screen" />
        </FeatureFlagProvider>
      </FeatureFlagProvider>
    </Provider>,
  );
  // getByText throws if the text is missing, so no `expect` is needed.
  for (const text of ['outside classic', 'app classic', 'screen redesigned']) screen.getByText(text);

  act(() => void store.dispatch(updateFeatureFlag({ isRedesignDashboardEnabled: true })));
  // Outside a provider the context's default applies, so the flag has no effect there.
  for (const text of ['outside classic', 'app redesigned']) screen.getByText(text);
});
