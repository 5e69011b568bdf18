import { unitsChanged } from '@/common/units/actions';
import type { SlicePersistence } from '@/core/persistence/types';
import { defaultFetchStatus } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import * as actions from '@/feature/schedule/club/actions';
import type { ClubState } from '@/feature/schedule/club/types';

export const persist: SlicePersistence<ClubState> = { copy: 'early', whitelist: ['byGroup'] };

export const clubReducer = createReducer<ClubState>({ byGroup: {}, status: defaultFetchStatus }, (on) => {
  on.addCase(actions.saveLocations, ({ byGroup }, { payload: { groupID, locations } }) => {
    const known = byGroup[groupID]?.locationById;
    byGroup[groupID] = {
      allIds: locations.map(({ id }) => id),
      // Keep the known occupancy, because the loaded list doesn't include it.
      locationById: Object.fromEntries(
        locations.map((location) => [location.id, { ...location, occupancy: known?.[location.id]?.occupancy }]),
      ),
    };
  })
    .addCase(actions.saveClubOccupancy, ({ byGroup }, { payload: { groupID, id, occupancy } }) => {
      const location = byGroup[groupID]?.locationById[id];
      if (location) location.occupancy = occupancy;
    })
    .addCase(actions.setFavoriteLocation, ({ byGroup }, { payload: { groupID, id, isFavorite } }) => {
      const location = byGroup[groupID]?.locationById[id];
      if (location) location.isFavorite = isFavorite;
    })
    .addCase(unitsChanged, ({ byGroup }) => {
      const locations = Object.values(byGroup).flatMap(({ locationById }) => Object.values(locationById));
      for (const location of locations) delete location.distance;
    })
    .addCase(actions.setLocationsStatus, (state, { payload }) => {
      state.status = payload.status;
    })
    .addCase(actions.setClubUserLocation, (state, { payload }) => {
      state.location = payload.location;
    });
});
