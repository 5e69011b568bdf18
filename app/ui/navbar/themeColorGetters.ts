import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance, darkenForWhite } from '@/common/theme/colorUtils';
import type { OverlayTheme, Theme } from '@/common/theme/types';

/*
 * The functions in this file return colours of the theme. The theme of a business may lack any colour, so each has a default.
 */

/**
 * Returns the first colour that is readable on the background. If none is, returns the first colour. Needed because a
 * business's own colour may be too light or too dark.
 */
export const getReadable = (background: string, ...colors: [string, ...string[]]) =>
  colors.find((color) => checkContrastCompliance(color, background).uiComponents.AA) ?? colors[0];

const { black, dark, disabledLightBlue, lightBlue, lightBlueWithOpacity, white } = colorTable.colors;

export const getAppBarColor = ({ appBar }: OverlayTheme) => appBar?.backgroundColor ?? lightBlue;
export const getTextColor = ({ texts }: OverlayTheme, fallback: string = black) => texts?.general?.color ?? fallback;

export const getButtonColor = ({ buttons }: OverlayTheme) => buttons?.general?.backgroundColor ?? lightBlue;
/**
 * The colour of check marks, rings and selected controls on a light background. Replaces the colour of buttons if that is too
 * light.
 */
export const getMarkColor = (theme: OverlayTheme, color: string = getButtonColor(theme)) =>
  getReadable(white, color, getButtonLinkTextColor(theme), dark);
/** The colour of line icons on a light background. */
export const getIconColor = ({ icons }: Theme) => darkenForWhite(icons.general.color);
export const getButtonTextColor = ({ buttons }: OverlayTheme) => buttons?.general?.text?.color ?? white;
export const getDisabledButtonColor = ({ buttons }: OverlayTheme) =>
  buttons?.general?.backgroundColorDisabled ?? lightBlueWithOpacity;

export const getButtonPrimaryBackgroundColor = ({ buttons }: OverlayTheme) =>
  buttons?.primary?.backgroundColor ?? lightBlue;
export const getButtonPrimaryBackgroundDisableColor = ({ buttons }: OverlayTheme) =>
  buttons?.primary?.backgroundColorDisabled ?? disabledLightBlue;
export const getButtonPrimaryTextColor = ({ buttons }: OverlayTheme) => buttons?.primary?.text?.color ?? lightBlue;

export const getButtonLinkTextColor = ({ buttons }: OverlayTheme, fallback?: string | null) =>
  buttons?.link?.text?.color ?? fallback ?? lightBlue;
export const getButtonLinkTextDisabledColor = ({ buttons }: OverlayTheme) =>
  buttons?.link?.text?.disabledColor ?? lightBlueWithOpacity;
export const getAppBarTitleColor = (theme: Theme) => theme.appBar.title.color;
export const getAppBarButtonTextColor = (theme: Theme) => theme.appBar.button.text.color;
