/*
 * Holds the state of the home: nutrition and goal, tile data, accomplishments and the tile
 * configuration. Loaded data and loading flags arrive in separate actions, so each case changes
 * its own part and leaves the other alone. The cases for the tiles are generated from
 * `tileActions`, except for storing photos, which have another shape. `persist` clears the loading
 * flags in the saved copy.
 */
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { buildFeed } from '@/feature/progress/progressTiles/accomplishmentFeed';
import {
  dashboardAccomplishmentsBottomInProgress,
  dashboardAccomplishmentsClear,
  dashboardAccomplishmentsInProgress,
  dashboardGoal,
  dashboardNutrition,
  dashboardNutritionProgress,
  dashboardProgressAccomplishments,
  dashboardProgressAccomplishmentsReplace,
  dashboardProgressPhotos,
  dashboardStoreTilesConfiguration,
  toggleTilesLoading,
} from '@/feature/progress/progressTiles/actions';
import { tileActions } from '@/feature/progress/progressTiles/tileActions';
import type { ClientDashboardState, ProgressState } from '@/feature/progress/progressTiles/types';

/**
 * `tiles` starts as an empty list and not as `null`, because `selectedTilesConfiguration` turns
 * `null` into the default tiles, which would then show before a configuration has arrived.
 */
const initialState: ClientDashboardState = {
  todo: { nutrition: [], goal: null, inProgress: false },
  progress: {},
  accomplishments: {
    data: [],
    byId: {},
    allIds: [],
    itemsWithDateSection: {},
    inProgress: false,
    bottomInProgress: false,
  },
  configuration: { tiles: [], inProgress: false },
};

const idle = { inProgress: false, bottomInProgress: false };

/**
 * A request doesn't survive a restart of the app. A flag saved as true would come back with
 * nothing running that could reset it.
 */
export const persist: SlicePersistence<ClientDashboardState> = {
  copy: 'early',
  transforms: [
    { branches: ['todo', 'configuration'], onPersist: (branch) => ({ ...branch, inProgress: false }) },
    { branches: ['accomplishments'], onPersist: (feed) => ({ ...feed, ...idle }) },
    {
      branches: ['progress'],
      // Each tile has its own flag one level deeper, so the entries are rebuilt one by one with
      // their data kept.
      onPersist: (progress: ProgressState) =>
        Object.fromEntries(Object.entries(progress).map(([key, tile]) => [key, { ...tile, inProgress: false }])),
    },
  ],
};

export const clientDashboardReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, () => initialState)
    .addCase(dashboardNutrition, ({ todo }, { payload }) => {
      todo.nutrition = payload.nutrition;
    })
    .addCase(dashboardGoal, ({ todo }, { payload }) => {
      todo.goal = payload.goal;
    })
    .addCase(dashboardNutritionProgress, ({ todo }, { payload }) => {
      todo.inProgress = payload.inProgress;
    })
    .addCase(dashboardProgressAccomplishments, ({ accomplishments }, { payload }) => {
      // An empty page means that the list has ended. Don't change the state then, because a changed list would request
      // the next page again.
      if (payload.length) Object.assign(accomplishments, buildFeed([...accomplishments.data, ...payload]));
    })
    .addCase(dashboardProgressAccomplishmentsReplace, ({ accomplishments }, { payload }) => {
      // Unlike the case above, an empty payload counts here and empties the list.
      Object.assign(accomplishments, buildFeed(payload));
    })
    .addCase(dashboardAccomplishmentsClear, ({ accomplishments }) => {
      // Picks the list and what is calculated from it. Both loading flags are left out, so
      // clearing during a request doesn't hide that it is running.
      const { data, byId, allIds, itemsWithDateSection } = initialState.accomplishments;
      Object.assign(accomplishments, { data, byId, allIds, itemsWithDateSection });
    })
    .addCase(dashboardAccomplishmentsInProgress, ({ accomplishments }, { payload }) => {
      accomplishments.inProgress = payload.inProgress;
    })
    .addCase(dashboardAccomplishmentsBottomInProgress, ({ accomplishments }, { payload }) => {
      accomplishments.bottomInProgress = payload.inProgress;
    })
    .addCase(dashboardStoreTilesConfiguration, ({ configuration }, { payload }) => {
      configuration.tiles = payload.tiles;
    })
    .addCase(toggleTilesLoading, ({ configuration }, { payload }) => {
      configuration.inProgress = payload.inProgress;
    })
    .addCase(dashboardProgressPhotos, ({ progress }, { payload }) => {
      // The payload goes under `links` and isn't spread into the entry as for the other tiles. The
      // spread keeps `inProgress`.
      progress.photos = { ...progress.photos, links: payload };
    });
  for (const { key, save, setProgress } of Object.values(tileActions)) {
    // Photos are skipped because the case above already handles their save action.
    if (key !== 'photos') {
      on.addCase(save, ({ progress }, { payload }) => {
        // Replaces the whole entry, so that no field of the former data lingers, and carries over
        // just the flag. For example, value 5 with `inProgress` true and a payload with value 7
        // give value 7, still in progress.
        progress[key] = { ...payload, inProgress: progress[key]?.inProgress };
      });
    }
    // The reverse of saving: the data stays and the flag changes. For a tile that was never
    // loaded, this creates an entry with nothing but the flag. The payload is the flag itself, not
    // an object around it.
    on.addCase(setProgress, ({ progress }, { payload }) => {
      progress[key] = { ...progress[key], inProgress: payload };
    });
  }
});
