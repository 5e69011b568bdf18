/*
 * Supplies the look of the app's own dialogs so that they resemble the alerts of the platform they
 * run on. Sizes and colours are kept apart: each platform has one set of styles and two sets of
 * colours, for light and dark. `useDialogLook` picks the pair, and the shared types make both
 * platforms offer the same keys, so a dialog can use the result without asking which platform it
 * is on.
 */
import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { system } from '@/platform/system/system';
import { useIsDark } from '@/ui/sheets/base/useIsDark';

/* The colours and sizes of the platforms' native alerts. They don't follow the app's theme or fonts. */

const iOSColors = {
  light: {
    background: '#F2F2F2',
    text: '#000000',
    message: '#000000',
    field: '#FFFFFF',
    line: '#3C3C434A',
    placeholder: '#3C3C434D',
    accent: '#007AFF',
    destructive: '#FF3B30',
    disabled: '#3C3C434D',
    pressed: '#3C3C4326',
  },
  dark: {
    background: '#2C2C2E',
    text: '#FFFFFF',
    message: '#FFFFFF',
    field: '#1C1C1E',
    line: '#54545899',
    placeholder: '#EBEBF54D',
    accent: '#0A84FF',
    destructive: '#FF453A',
    disabled: '#EBEBF54D',
    pressed: '#EBEBF526',
  },
};

/**
 * `typeof iOSColors` makes a missing or misspelt key a type error. Here `destructive` equals
 * `accent`, so a destructive button doesn't stand out by colour, and the field has a transparent
 * background with `line` as its outline colour.
 */
const androidColors: typeof iOSColors = {
  light: {
    background: '#F3EDF7',
    text: '#1C1B1F',
    message: '#49454F',
    field: '#00000000',
    line: '#6750A4',
    placeholder: '#49454F99',
    accent: '#6750A4',
    destructive: '#6750A4',
    disabled: '#1C1B1F61',
    pressed: '#6750A41F',
  },
  dark: {
    background: '#2B2930',
    text: '#E6E1E5',
    message: '#CAC4D0',
    field: '#00000000',
    line: '#D0BCFF',
    placeholder: '#CAC4D099',
    accent: '#D0BCFF',
    destructive: '#D0BCFF',
    disabled: '#E6E1E561',
    pressed: '#D0BCFF1F',
  },
};

/**
 * `Part` lists the styles for views and `TextPart` those for texts. `Record` requires every key,
 * so a platform that needs nothing special for one of them still has to give an empty object.
 */
type Part = 'dialog' | 'texts' | 'buttons' | 'button' | 'stacked';
type TextPart = 'title' | 'message' | 'field' | 'label' | 'cancel';
type Styles = Record<Part, ViewStyle> & Record<TextPart, TextStyle>;

/**
 * Two buttons share a row and a third wraps. With a basis of 40%, each starts at 108 of the 270
 * points: two need 216 and fit, three need 324 and don't. `flexGrow` then fills the row. `stacked`
 * raises the basis to 100%, which gives each button a row of its own.
 */
const iOS: Styles = {
  dialog: { width: 270, borderRadius: 14 },
  texts: { paddingHorizontal: 16, paddingVertical: 19 },
  title: { fontSize: 17, lineHeight: 22, fontWeight: '600', textAlign: 'center' },
  message: { marginTop: 2, fontSize: 13, lineHeight: 18, textAlign: 'center' },
  field: {
    marginTop: 16,
    height: 30,
    paddingHorizontal: 8,
    fontSize: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 7,
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap' },
  button: {
    flexGrow: 1,
    flexBasis: '40%',
    minHeight: 44,
    padding: 11,
    alignItems: 'center',
    // The left borders separate the buttons. This margin moves the first one's border out of the dialog.
    marginLeft: -StyleSheet.hairlineWidth,
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  stacked: { flexBasis: '100%' },
  label: { fontSize: 17, lineHeight: 22 },
  cancel: { fontWeight: '600' },
};

/**
 * The buttons keep their natural width at the right edge and are separated by `gap` instead of
 * lines. `stacked` and `cancel` are empty, so applying them changes nothing on Android.
 */
const android: Styles = {
  dialog: { width: '100%', maxWidth: 560, borderRadius: 28 },
  texts: { padding: 24, paddingBottom: 0 },
  title: { fontSize: 24, lineHeight: 32 },
  message: { marginTop: 16, fontSize: 14, lineHeight: 20 },
  field: { marginTop: 16, height: 56, paddingHorizontal: 16, fontSize: 16, borderWidth: 2, borderRadius: 4 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8, padding: 24 },
  button: { minHeight: 40, paddingHorizontal: 12, paddingVertical: 10, borderRadius: 20 },
  stacked: {},
  label: { fontSize: 14, lineHeight: 20, fontWeight: '500' },
  cancel: {},
};

/**
 * Being a hook, it has to be called during rendering. Anything that isn't Android gets the iOS
 * look.
 */
export const useDialogLook = () => {
  const scheme = useIsDark() ? 'dark' : 'light';
  return system.isAndroid
    ? { styles: android, colors: androidColors[scheme] }
    : { styles: iOS, colors: iOSColors[scheme] };
};
