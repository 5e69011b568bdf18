import { urlScheme } from '@/core/server/endpoints';
import { PartnerPage } from '@/feature/home/extensions/components/PartnerPage';
import type { Bridge } from '@/feature/home/extensions/types';

/** A page of a rewards partner. The sandbox serves it. */
export const Points = (bridge: Bridge) => (
  <PartnerPage address={`https://partners.${urlScheme.domainUrl}/perkville/points`} bridge={bridge} />
);
