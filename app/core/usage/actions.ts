import { createAction } from '@/core/store/action';
import type { UsageParams } from '@/core/usage/types';

const prepare = (eventAction: string, extraParams?: UsageParams, label?: string) => ({
  payload: { eventAction, extraParams, label },
});

/** Records an action of the user. The event is one of `EVENT_ACTION` or `WIDGETS`, with optional properties. */
export const qlUsageThrowEvent = createAction('QL_USAGE_THROW_EVENT', prepare);
/** Records one of the few events that are sent to the app's own server. */
export const qlUsageThrowEventQMServer = createAction('QL_USAGE_THROW_EVENT_QM_SERVER', prepare);
