import { createAction } from '@/core/store/action';
import type {
  ClientDay,
  RequestDirection,
  TimelineActivity,
  TimelineFilter,
  TimelineState,
} from '@/feature/community/timeline/types';
import type { PhotoDay } from '@/feature/progress/photos/types';

// Actions that load or change data on the server

/** Dispatched when the timeline becomes visible. */
export const openTimeLineScreen = createAction('OPEN_TIMELINE_SCREEN');
/**
 * Loads a page of older or newer activities. The page begins after the activity `start` or, by default, after the last loaded
 * activity in this direction.
 */
export const getTimelineList = createAction(
  'GET_TIMELINE_LIST',
  (direction: RequestDirection, start: number | null = null) => ({ payload: { direction, start } }),
);
/** Loads new activities after the user has scrolled to the top. */
export const getTimelineListOnStartReached = createAction('GET_TIMELINE_LIST_ON_START_REACHED');
/** Reloads the trainer's overview. */
export const refreshOverviewData = createAction('REFRESH_OVERVIEW_DATA');

export const openTimelineFilterScreen = createAction('OPEN_TIMELINE_FILTER_SCREEN');
export const openTimelineFilterViewScreen = createAction('OPEN_TIMELINE_FILTER_VIEW_SCREEN');
export const openTimelineFilterLocationsScreen = createAction('OPEN_TIMELINE_FILTER_LOCATIONS_SCREEN');
export const openTimelineFilterEventsScreen = createAction('OPEN_TIMELINE_FILTER_EVENTS_SCREEN');
export const openTimelineFilterAdditionalScreen = createAction('OPEN_TIMELINE_FILTER_ADDITIONAL_SCREEN');
export const openTimelineFilterMissedWorkoutsScreen = createAction('OPEN_TIMELINE_FILTER_MISSED_WORKOUTS_SCREEN');

/** Changes the filter of the timeline. */
export const setTimelineFilter = createAction<TimelineFilter>('TIMELINE_SET_FILTER');
/** Saves in the trainer's settings whether the timeline shows missed workouts. */
export const timelineSetUserSettings = createAction<{ showMissWorkout: boolean }>('TIMELINE_SET_USER_SETTINGS');

/** Loads the progress photos of a client for one day. */
export const getPhotoDay = createAction<ClientDay>('TIMELINE_GET_PHOTO_DAY');

// Actions that only change the store

export const savePhotoDay = createAction('TIMELINE_PHOTO_DAY', (ofDay: ClientDay, photos: PhotoDay | null) => ({
  payload: { ...ofDay, photos },
}));

export const showActivityIndicator = createAction(
  'TIMELINE_PROGRESS',
  (inProgress: boolean, indicatorDirection: RequestDirection, failure: TimelineState['failure'] = null) => ({
    payload: { inProgress, indicatorDirection, failure },
  }),
);
export const saveTimelineData = createAction(
  'TIMELINE_DATA',
  (data: TimelineActivity[], direction?: RequestDirection) => ({ payload: { data, direction } }),
);
export const clearTimelineData = createAction('CLEAR_TIMELINE_DATA');
export const saveTimelineFilter = createAction('SAVE_TIMELINE_FILTER', (filters: Partial<TimelineFilter>) => ({
  payload: { filters },
}));
