/*
 * Renders the real provider around a small component that hands the theme it receives to the test.
 */
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { PelkTheme } from '@/common/theme/edition';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { useTheme } from '@/common/theme/theme';
import type { Theme } from '@/common/theme/types';
import { brandingReducer } from '@/common/whiteLabel/reducer';

// Only this flag is replaced. The other selectors stay real, because the provider still builds the
// theme from the store before it discards it.
jest.mock('@/common/whiteLabel/selectors', () => ({
  ...jest.requireActual('@/common/whiteLabel/selectors'),
  isCustomThemedApp: true,
}));

let theme: Theme;
const Screen = () => {
  theme = useTheme();
  return null;
};

test('an app for one business uses its own theme, not the one in the store', () => {
  const themes = { topBarColor: '#111111', accentColor: 'red' };
  // The store holds competing colours, so using either of them would make the comparison fail.
  const brandingSettings = { ...brandingReducer(undefined, { type: '' }), isAppCustom: true, topBarColor: '#123456' };
  const store = createStore(() => stateOf('trainer', { brandingSettings, groupSettings: { 5: { themes } } }));
  render(
    <Provider store={store}>
      <ThemeProvider>
        <Screen />
      </ThemeProvider>
    </Provider>,
  );
  expect(theme).toMatchObject(PelkTheme);
  // Needed because a missing image would be undefined on both sides and still match above.
  expect(theme.assets.tallLogoUrl).toBeDefined();
});
