import { appRehydrateFinished, appRouterGone, appRouterInitiated, appStartFinished } from '@/core/appEvents/actions';
import type { ReadinessState } from '@/core/appEvents/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

const initialState: ReadinessState = { restored: false, routerReady: false, started: false };

export const readinessReducer = createReducer(
  initialState,
  (builder) =>
    builder
      .addCase(appRehydrateFinished, (state) => {
        state.restored = true;
      })
      .addCase(appRouterInitiated, (state) => {
        state.routerReady = true;
      })
      .addCase(appRouterGone, (state) => {
        state.routerReady = false;
      })
      .addCase(appStartFinished, (state) => {
        state.started = true;
      }),
  'start',
);

export const persist: SlicePersistence<ReadinessState> = { notPersisted: true, survivesSignOut: true };
