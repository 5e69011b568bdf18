import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  clearTimelineData,
  savePhotoDay,
  saveTimelineData,
  saveTimelineFilter,
  showActivityIndicator,
} from '@/feature/community/timeline/actions';
import {
  activityTypes,
  type ClientDay,
  type TimelineActivity,
  type TimelineFilter,
  type TimelineState,
} from '@/feature/community/timeline/types';

export const persistTimeline: SlicePersistence<TimelineState> = {
  copy: 'late',
  whitelist: ['timelineData', 'isOld'],
  transforms: [
    { branches: ['timelineData'], onPersist: (data: TimelineState['timelineData']) => data?.slice(0, 30) ?? null },
    { branches: ['isOld'], onPersist: () => true },
  ],
};

/** Joins two lists of activities. If several activities have the same id, only the first one stays. */
const join = (first: TimelineActivity[], second: TimelineActivity[]) => {
  const seen = new Set<number>();
  return [...first, ...second].filter(({ id }) => !seen.has(id) && seen.add(id));
};

export const photoDayKey = ({ userID, date }: ClientDay) => `${userID}_${date}`;

export const timelineReducer = createReducer<TimelineState>(
  { timelineData: null, isOld: false, inProgress: false, failure: null, photoDays: {} },
  (on) => {
    on.addCase(showActivityIndicator, (state, { payload }) => {
      Object.assign(state, payload);
    })
      .addCase(saveTimelineData, (state, { payload: { data, direction } }) => {
        const held = state.isOld ? null : state.timelineData;
        state.isOld = false;
        // If the loaded page is empty, keeps the old list. A new list would make its end load the next page again.
        if (held && !data.length) return;
        // A new activity about photos may add a photo to a day that is already loaded, so that day is loaded again.
        if (direction === 'newer') {
          for (const { type, user, date } of data) {
            if (type !== activityTypes.PROGRESS_PHOTO) continue;
            delete state.photoDays[photoDayKey({ userID: user.id, date: date.split(/[ T]/)[0] })];
          }
        }
        state.timelineData = direction === 'newer' ? join(data, held ?? []) : join(held ?? [], data);
      })
      .addCase(clearTimelineData, (state) => {
        state.timelineData = null;
        state.isOld = false;
        state.photoDays = {};
      })
      .addCase(savePhotoDay, ({ photoDays }, { payload: { photos, ...day } }) => {
        photoDays[photoDayKey(day)] = photos;
      });
  },
);

export const noFilter: TimelineFilter = {
  view: null,
  clientID: null,
  trainerID: null,
  locationID: null,
  userGroupID: null,
  category: null,
  comments: null,
};

export const timelineFilterReducer = createReducer(noFilter, (on) => {
  on.addCase(saveTimelineFilter, (state, { payload: { filters } }) => {
    Object.assign(state, filters);
  });
});
