import { createAction } from '@/core/store/action';
import type { UsageParams } from '@/core/usage/types';

const prepare = (eventAction: string, extraParams?: UsageParams, label?: string) => ({
  payload: { eventAction, extraParams, label },
});

/** Records an action of the user. The event is one of `EVENT_ACTION` or `WIDGETS`, with optional properties. */
export const qlUsageThrowEvent = createAction('QL_USAGE_THROW_EVENT', prepare);
/** The same for the few events that the app's own server records. */
export const qlUsageThrowEventQMServer = createAction('QL_USAGE_THROW_EVENT_QM_SERVER', prepare);
