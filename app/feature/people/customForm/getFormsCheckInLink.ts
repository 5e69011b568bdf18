import { appConstants } from '@/core/server/constants';

type Options = { inDevFeature?: boolean; themeColor?: string };

/** The address of the check-in page on the business's own web site. */
export const getFormsCheckInLink = (subdomain: string, { inDevFeature = false, themeColor = '' }: Options = {}) =>
  `https://${subdomain}.${appConstants.InternalDomainUrl}/app/forms/check-in?inDevFeature=${inDevFeature}&themeColor=${encodeURIComponent(themeColor)}`;
