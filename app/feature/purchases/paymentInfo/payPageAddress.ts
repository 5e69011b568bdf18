import type { RouteParams } from '@/common/navigation/types';
import type { OverlayTheme } from '@/common/theme/types';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';

const accountTypes: Record<string, string | undefined> = { CCD: 'card', EFT: 'eft', ALL: 'card,eft' };

/**
 * The types of payment method that the page accepts. The amount due today can be paid only by card. For recurring payments the
 * plan decides.
 */
const accountTypesOf = ({ type, paymentMethod = '' }: RouteParams<'AddXOLPaymentMethod'>) =>
  type === 'recurring' ? (accountTypes[paymentMethod] ?? 'card,eft') : 'card';

/**
 * Adds colours and payment types to the page's address, which already has a query. Uses `encodeURI`, because it keeps the "#"
 * of a colour.
 */
export const buildPayPageAddress = (params: RouteParams<'AddXOLPaymentMethod'>, theme: OverlayTheme) => {
  const style = `&buttons-style=font-color:${getButtonTextColor(theme)};background-color:${getButtonColor(theme)}`;
  const types = params.isFromConvertProspect ? `&accountTypes=${accountTypesOf(params)}` : '';
  return params.webview + encodeURI(types + style);
};
