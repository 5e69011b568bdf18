import type { RouteParams } from '@/common/navigation/types';
import type { OverlayTheme } from '@/common/theme/types';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';

const accountTypes: Record<string, string | undefined> = { CCD: 'card', EFT: 'eft', ALL: 'card,eft' };

/** The amount due today can be paid only by card. For recurring payments the plan decides. */
const accountTypesOf = ({ type, paymentMethod = '' }: RouteParams<'AddXOLPaymentMethod'>) =>
  type === 'recurring' ? (accountTypes[paymentMethod] ?? 'card,eft') : 'card';

/** The page's address already has a query. Uses `encodeURI`, because the page expects a colour with its "#". */
export const buildPayPageAddress = (params: RouteParams<'AddXOLPaymentMethod'>, theme: OverlayTheme) => {
  const style = `&buttons-style=font-color:${getButtonTextColor(theme)};background-color:${getButtonColor(theme)}`;
  const types = params.isFromConvertProspect ? `&accountTypes=${accountTypesOf(params)}` : '';
  return params.webview + encodeURI(types + style);
};
