import { createAction } from '@/core/store/action';
import type {
  ClientDay,
  RequestDirection,
  TimelineActivity,
  TimelineFilter,
  TimelineState,
} from '@/feature/community/timeline/types';
import type { PhotoDay } from '@/feature/progress/photos/types';

// What is asked for

/** The timeline has come into sight. */
export const openTimeLineScreen = createAction('OPEN_TIMELINE_SCREEN');
/** Loads more, from an activity on or else from the end that the direction leads to. */
export const getTimelineList = createAction(
  'GET_TIMELINE_LIST',
  (direction: RequestDirection, start: number | null = null) => ({ payload: { direction, start } }),
);
/** The reader is at the top and wants to see what is new. */
export const getTimelineListOnStartReached = createAction('GET_TIMELINE_LIST_ON_START_REACHED');
/** Brings the trainer's overview up to date. */
export const refreshOverviewData = createAction('REFRESH_OVERVIEW_DATA');

export const openTimelineFilterScreen = createAction('OPEN_TIMELINE_FILTER_SCREEN');
export const openTimelineFilterViewScreen = createAction('OPEN_TIMELINE_FILTER_VIEW_SCREEN');
export const openTimelineFilterLocationsScreen = createAction('OPEN_TIMELINE_FILTER_LOCATIONS_SCREEN');
export const openTimelineFilterEventsScreen = createAction('OPEN_TIMELINE_FILTER_EVENTS_SCREEN');
export const openTimelineFilterAdditionalScreen = createAction('OPEN_TIMELINE_FILTER_ADDITIONAL_SCREEN');
export const openTimelineFilterMissedWorkoutsScreen = createAction('OPEN_TIMELINE_FILTER_MISSED_WORKOUTS_SCREEN');

/** Shows the timeline through another filter. */
export const setTimelineFilter = createAction<TimelineFilter>('TIMELINE_SET_FILTER');
/** Keeps with the trainer's settings whether missed workouts are shown. */
export const timelineSetUserSettings = createAction<{ showMissWorkout: boolean }>('TIMELINE_SET_USER_SETTINGS');

/** Loads the progress photos that a client took on a day. */
export const getPhotoDay = createAction<ClientDay>('TIMELINE_GET_PHOTO_DAY');

// What changes the slices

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
