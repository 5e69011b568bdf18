import { createReducer } from '@reduxjs/toolkit';
import { appRehydrateFinished, appRouterInitiated } from '@/core/appEvents/actions';
import type { ReadinessState } from '@/core/appEvents/types';
import type { SlicePersistence } from '@/core/persistence/types';

const initialState: ReadinessState = { restored: false, routerReady: false };

export const readinessReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(appRehydrateFinished, (state) => {
      state.restored = true;
    })
    .addCase(appRouterInitiated, (state) => {
      state.routerReady = true;
    }),
);

export const persist: SlicePersistence<ReadinessState> = { notPersisted: true, survivesSignOut: true };
