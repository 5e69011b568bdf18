/*
 * Checks when a theme is computed anew, who receives it and how styles are shared. `open` renders
 * a screen in a real provider with a small store; the screen adds its theme to `drawn`, so the
 * length of that array is the number of renders. The spy on `setTheme` records what the widgets
 * get. The last test renders `withTheme` components without a provider.
 */
import { act, render } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { updateGroupSettings } from '@/common/group/actions';
import { groupSettingsReducer } from '@/common/group/reducer';
import { stateOf } from '@/common/testing/people';
import { colorTable } from '@/common/theme/colorTable';
import { ThemeProvider } from '@/common/theme/ThemeProvider';
import { useTheme, withTheme } from '@/common/theme/theme';
import type { OverlayTheme, Theme, ThemeProps } from '@/common/theme/types';
import { saveBrandingSettings } from '@/common/whiteLabel/actions';
import { brandingReducer } from '@/common/whiteLabel/reducer';
import { SharedGroupPrefs } from '@/core/sharedGroupPrefs/sharedGroupPrefs';
import type { RootState } from '@/core/store/state';

/**
 * The ID of `fullClient`, under which `stateOf` stores the group settings; updates for another ID
 * wouldn't reach this user.
 */
const CLIENT = 11;
const { lightBlue } = colorTable.colors;
const setTheme = jest.spyOn(SharedGroupPrefs, 'setTheme').mockResolvedValue();

let drawn: Theme[];
/** Records the theme of each render. */
const Screen = () => {
  drawn.push(useTheme());
  return null;
};

/** Renders the screen for a client of a coaching business. */
const open = (overlayTheme?: OverlayTheme, slices?: Partial<RootState>) => {
  // The branding is set after the slices, so each test starts with the initial branding.
  const start = { ...stateOf('fullClient', slices), brandingSettings: brandingReducer(undefined, { type: '' }) };
  // Runs the two reducers that affect the theme and keeps the other slices. Every action creates a
  // new root state, so a render after an unrelated action would show up in `drawn`.
  const store = createStore((state: RootState = start, action) => ({
    ...state,
    groupSettings: groupSettingsReducer(state.groupSettings, action),
    brandingSettings: brandingReducer(state.brandingSettings, action),
  }));
  render(
    <Provider store={store}>
      <FeatureFlagProvider>
        <ThemeProvider>
          {overlayTheme ? (
            <ThemeProvider overlayTheme={overlayTheme}>
              <Screen />
            </ThemeProvider>
          ) : (
            <Screen />
          )}
        </ThemeProvider>
      </FeatureFlagProvider>
    </Provider>,
  );
  // `act` applies the resulting renders before the test goes on. `void` discards the dispatched
  // action, so the callback returns nothing to `act`.
  return (action: any) => act(() => void store.dispatch(action));
};

beforeEach(() => {
  drawn = [];
  // Clears the recorded calls but keeps the mocked result.
  setTheme.mockClear();
});

test("a new branding or look renders the screen again, and other changes don't", () => {
  const dispatch = open();
  expect(drawn.map(({ appBar }) => appBar.backgroundColor)).toEqual([lightBlue]);

  dispatch({ type: 'OTHER' });
  dispatch(updateGroupSettings(CLIENT, { subdomain: 'northside-2' }));
  // The branding does change in the store here, but with `isAppCustom` off it leaves the look as
  // it was.
  dispatch(saveBrandingSettings({ isAppCustom: false }));
  expect(drawn).toHaveLength(1);
  expect(setTheme).toHaveBeenCalledTimes(1);

  dispatch(saveBrandingSettings({ isAppCustom: true, topBarColor: '#123456' }));
  dispatch(updateGroupSettings(CLIENT, { permission: { allowTotalRedesign: true } }));
  dispatch(updateGroupSettings(CLIENT, { themes: { topBarColor: '#654321' } }));
  // One row for each render: the first one, the custom top bar, the redesign with its own accent
  // color, and the group's top bar color, which wins over that of the branding.
  expect(drawn.map(({ accentColor, topBarColor }) => [accentColor, topBarColor])).toEqual([
    [lightBlue, null],
    [lightBlue, '#123456'],
    ['#FFCA10', '#123456'],
    ['#FFCA10', '#654321'],
  ]);
  // The widgets get each drawn theme in the same order, but without `styles`.
  expect(setTheme.mock.calls.map(([theme]) => theme)).toEqual(drawn.map(({ styles: _, ...theme }: any) => theme));
});

test('the widgets keep their theme until the state has been restored', () => {
  // `readiness` is passed whole, because it replaces the default slice in which everything is
  // ready. The screen is still drawn; only the widgets have to wait.
  open(undefined, { readiness: { restored: false, routerReady: false, started: false } });
  expect(drawn).toHaveLength(1);
  expect(setTheme).not.toHaveBeenCalled();
});

test("the overlay theme of a screen isn't passed to the widgets", () => {
  open({ accentColor: 'red' });
  expect(drawn[0]).toMatchObject({ accentColor: 'red', primaryColor: lightBlue });
  // The single call comes from the outer provider and has the normal accent color. A second call
  // from the nested one would recolor the widgets for one screen.
  expect(setTheme.mock.calls).toEqual([[expect.objectContaining({ accentColor: lightBlue })]]);
});

/**
 * A mock, so that the number of style sheets made can be counted.
 */
const mapThemeToStyles = jest.fn((theme: Theme) => ({ count: { color: theme.accentColor } }));
const Count = ({ theme, count }: ThemeProps<ReturnType<typeof mapThemeToStyles>> & { count: number }) => {
  drawn.push(theme);
  return <Text style={theme.styles.count}>{count}</Text>;
};
// A static property, which the wrapper made by `withTheme` must carry over, as checked at the end
// of the test.
Count.Type = 'navBar';

test('components of one type share a style sheet, made from the theme and their overlay', () => {
  const Badge = withTheme(mapThemeToStyles, { accentColor: 'red' })(Count);

  const { getByText } = render(
    <>
      <Badge count={1} />
      <Badge count={2} />
    </>,
  );
  expect(getByText('2').props.style).toEqual({ color: 'red' });
  // `toBe` compares identity: both badges get the same theme object, including its styles, so the
  // style function runs once for two components.
  expect(drawn[1]).toBe(drawn[0]);
  expect(mapThemeToStyles).toHaveBeenCalledTimes(1);
  expect(Badge.Type).toBe('navBar');
});
