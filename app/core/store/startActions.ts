import { appRehydrateFinished, appRouterInitiated } from '@/core/appEvents/actions';
import { firstRun } from '@/core/appState/actions';
import { changeConnectionType, connectivityChange, saveConnectivityState } from '@/core/connectivity/actions';
import { logPerformancePersistMetrics } from '@/core/performanceMetrics/actions';
import { rehydrate } from '@/core/persistence/actions';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { hideChatHead } from '@/feature/community/chatHead/actions';
import { webSocketConnect, wsCheck } from '@/feature/community/messenger/actions/socket';

/**
 * The actions that are dispatched before the first screen appears. Epics and reducers that don't handle any of them are loaded
 * later.
 */
export const startActions = [
  firstRun,
  rehydrate,
  logPerformancePersistMetrics,
  appRehydrateFinished,
  appRouterInitiated,
  changeConnectionType,
  connectivityChange,
  saveConnectivityState,
  webSocketConnect,
  wsCheck,
  hideChatHead,
  qlUsageThrowEvent,
].map(({ type }) => type);
