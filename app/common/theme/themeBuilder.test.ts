/*
 * Checks how the layers of a theme are put together: default data, branding, theme settings and
 * overlay. Most cases make a state with `stateOf` and pass it to a new `themeBuilder()`, so that
 * no memoized result is shared between tests. The rest call the functions for default and legacy
 * themes directly, without a store.
 */
import { inSessionOf, stateOf } from '@/common/testing/people';
import { colorTable } from '@/common/theme/colorTable';
import { createDefaultTheme, defaultThemeData } from '@/common/theme/defaultTheme';
import { mapNormalPelkLogo, partialTheme, themesMerger } from '@/common/theme/legacyTheme';
import { themeBuilder } from '@/common/theme/themeBuilder';
import type { BrandingSettings } from '@/common/whiteLabel/types';

const { white, black, dark, topBarColor } = colorTable.colors;

/**
 * An app of its own with a dark splash screen, unless a test overrides a field. The overrides are
 * spread last so that they win.
 */
const branding = (settings: Partial<BrandingSettings>) => ({
  isAppCustom: true,
  hasLogo: false,
  groupLogoUri: '',
  groupName: '',
  splashBackground: '#000',
  topBarColor: '#123456',
  assetsVersion: null,
  ...settings,
});

// Without a bar colour, the third row gets the light variant although its splash background is
// '#000'. The last row gets no branded bar, so the default one remains.
test.each([
  [{}, 'light-content', '#123456', white],
  [{ splashBackground: '#FFF' }, 'dark-content', '#123456', dark],
  [{ topBarColor: null }, 'dark-content', topBarColor, dark],
  [{ isAppCustom: false }, 'default', '#F8F8F8', '#241F20'],
])('the top bar for the branding %j', (settings, type, backgroundColor, textColor) => {
  const brandingSettings = branding(settings);
  const theme = themeBuilder()({ defaultThemeData, state: stateOf('fullClient', { brandingSettings }) });
  // The branding is also a layer of its own, so its fields appear at the top level of the theme.
  expect(theme).toMatchObject({
    ...brandingSettings,
    type,
    appBar: { backgroundColor, title: { color: textColor }, button: { text: { color: textColor } } },
  });
  expect(theme.buttons).toEqual(defaultThemeData.buttons);
});

test('theme settings take precedence over branding, and an overlay over both', () => {
  // `groupSettings` is keyed by the user's id, here 5. The fields of `splashSettings` are merged
  // into the theme itself, which is why `formDivivder` is expected at the top level.
  const themes = { topBarColor: '#111111', groupName: 'Themed', splashSettings: { formDivivder: 'red' } };
  const state = stateOf('trainer', { brandingSettings: branding({}), groupSettings: { 5: { themes } } });
  const build = themeBuilder();
  const theme = build({ defaultThemeData, state, overlayTheme: { groupName: 'Laid over' } });
  expect(theme).toMatchObject({ topBarColor: '#111111', groupName: 'Laid over', formDivivder: 'red' });

  // The overlay is a new object with the same content. `toBe` proves that the inputs are compared
  // by content, since a new theme would make every component create its styles again.
  expect(build({ defaultThemeData, state: { ...state }, overlayTheme: { groupName: 'Laid over' } })).toBe(theme);
  // In a client's account the theme settings are looked up by the client's id, and there are none.
  const inSession = build({ defaultThemeData, state: inSessionOf(state, 'fullClient') });
  expect(inSession).toMatchObject({
    topBarColor: '#123456',
    groupName: '',
    formDivivder: defaultThemeData.formDivivder,
  });
});

test('`null` in the theme settings keeps the default', () => {
  // Covers a whole section, a nested field and `splashSettings`, which is also merged as a layer
  // of its own.
  const themes: any = { appBar: null, buttons: { link: { text: null } }, splashSettings: null };
  const theme = themeBuilder()({ defaultThemeData, state: stateOf('trainer', { groupSettings: { 5: { themes } } }) });
  expect(theme).toMatchObject({ appBar: defaultThemeData.appBar, buttons: defaultThemeData.buttons });
});

test('dark themes have another text colour on buttons', () => {
  const colorSet = {
    TOPBAR_COLOR: '',
    HYPERLINK: '#357BCE',
    CONTROL_COLOR: '#FFCA10',
    NOTIFICATION_COLOUR: '',
    SUMMARY_BG_COLOR: '',
  };
  const textSet = { textColor: 'white', lightButtonTextColor: 'black', darkButtonTextColor: 'white' };
  const { buttons, appBar } = createDefaultTheme(colorSet, { ...textSet, appThemeMode: 'dark' });
  expect(buttons.general.text.color).toBe('white');
  expect(createDefaultTheme(colorSet, { ...textSet, appThemeMode: 'light' }).buttons.primary.text.color).toBe('black');
  // The last two hex digits are the opacity: 33 is 51 of 255, or 20%, and 66 is 102 of 255, or
  // 40%.
  expect(buttons.general.backgroundColorDisabled).toBe('#ffca1033');
  expect(buttons.link.text.disabledColor).toBe('#357bce33');
  expect(appBar.button.text.disabledColor).toBe('#ffffff66');
});

test('the bars and the logo of a business with an app of its own', () => {
  expect(partialTheme(branding({}))).toMatchObject({
    type: 'light-content',
    bottomBar: { backgroundColor: '#123456', title: { color: white }, button: { text: { color: white } } },
  });
  expect(partialTheme(branding({ splashBackground: '#FFF' }))).toMatchObject({
    type: 'dark-content',
    appBar: { title: { color: black } },
  });
  // `toEqual` is needed here, because `toMatchObject({})` would accept a theme with any fields.
  expect(partialTheme(branding({ isAppCustom: false }))).toEqual({});
  expect(partialTheme(branding({ topBarColor: null }))).toEqual({});

  // Frozen, so that the test fails if the function writes to its argument instead of returning a
  // copy.
  const settings = Object.freeze({ ...branding({}), topBarLogoUrl: 'logo.png' });
  expect(mapNormalPelkLogo(settings)).toEqual({ ...settings, appBar: { logo: { uri: 'logo.png' } } });

  // `mode` and `summary` come from the legacy defaults, while the branded bar replaces just the
  // background '#ffffff'.
  const merged = themesMerger({ brandingSettings: branding({}) });
  expect(merged).toMatchObject({
    appBar: { mode: 'light', backgroundColor: '#123456' },
    summary: { backgroundColor: '#0c9ee3' },
  });
});
