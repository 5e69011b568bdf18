import type { RouteParams } from '@/common/navigation/types';
import type { OverlayTheme } from '@/common/theme/types';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';

const accountTypes: Record<string, string | undefined> = { CCD: 'card', EFT: 'eft', ALL: 'card,eft' };

/** What is due today is always paid by card; what a plan takes for the rest is up to the plan. */
const accountTypesOf = ({ type, paymentMethod = '' }: RouteParams<'AddXOLPaymentMethod'>) =>
  type === 'recurring' ? (accountTypes[paymentMethod] ?? 'card,eft') : 'card';

/** The page's own address has a query already. The page reads it whole, so a colour keeps its "#". */
export const buildPayPageAddress = (params: RouteParams<'AddXOLPaymentMethod'>, theme: OverlayTheme) => {
  const style = `&buttons-style=font-color:${getButtonTextColor(theme)};background-color:${getButtonColor(theme)}`;
  const types = params.isFromConvertProspect ? `&accountTypes=${accountTypesOf(params)}` : '';
  return params.webview + encodeURI(types + style);
};
