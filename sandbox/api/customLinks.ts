/*
 * Returns the links configured for the caller's group and the requested widget location, or an
 * empty list if there are none.
 */
import { customLinkPaths } from '@/feature/home/customLinks/paths';
import type { WidgetLocation } from '@/feature/home/customLinks/types';
import type { Api, Call } from '../api';

export const customLinksApi: Api = {
  [customLinkPaths.getCustomLinks]: ({ business, account, body }: Call<{ widgetLocation: WidgetLocation }>) =>
    business.customLinks[account.groupID]?.[body.widgetLocation] ?? { customLinks: [], sectionTitle: '' },
};
