import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance, darkenForWhite } from '@/common/theme/colorUtils';
import type { OverlayTheme, Theme } from '@/common/theme/types';

/*
 * The theme's colours that components share. A business's theme may lack any of them, so each has one to fall back on.
 */

/** The first of the colours that can be made out on the background. A business's own may be too light or too dark. */
export const getReadable = (background: string, ...colors: [string, ...string[]]) =>
  colors.find((color) => checkContrastCompliance(color, background).uiComponents.AA) ?? colors[0];

const { black, dark, disabledLightBlue, lightBlue, lightBlueWithOpacity, white } = colorTable.colors;

export const getAppBarColor = ({ appBar }: OverlayTheme) => appBar?.backgroundColor ?? lightBlue;
export const getTextColor = ({ texts }: OverlayTheme, fallback: string = black) => texts?.general?.color ?? fallback;

export const getButtonColor = ({ buttons }: OverlayTheme) => buttons?.general?.backgroundColor ?? lightBlue;
/** Of ticks, rings and chosen controls on a light ground, where the colour of a button may be too light to be made out. */
export const getMarkColor = (theme: OverlayTheme, color: string = getButtonColor(theme)) =>
  getReadable(white, color, getButtonLinkTextColor(theme), dark);
/** Of line icons on a light ground. */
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
