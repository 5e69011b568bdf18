import { createAction } from '@/core/store/action';
import type { UsageParams } from '@/core/usage/types';

const prepare = (eventAction: string, extraParams?: UsageParams, label?: string) => ({
  payload: { eventAction, extraParams, label },
});

/** Records what the user did: an event of `EVENT_ACTION` or `WIDGETS`, with properties of its own. */
export const qlUsageThrowEvent = createAction('QL_USAGE_THROW_EVENT', prepare);
/** The same for the few events that the business's own server counts. */
export const qlUsageThrowEventQMServer = createAction('QL_USAGE_THROW_EVENT_QM_SERVER', prepare);
