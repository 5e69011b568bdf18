import { urlScheme } from '@/core/server/endpoints';
import { PartnerPage } from '@/feature/home/extensions/components/PartnerPage';
import type { Bridge } from '@/feature/home/extensions/types';

/** A sample screen with the web page of a partner company. The sandbox server provides the page. */
export const Points = (bridge: Bridge) => (
  <PartnerPage address={`https://partners.${urlScheme.domainUrl}/perkville/points`} bridge={bridge} />
);
