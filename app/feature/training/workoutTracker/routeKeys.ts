/** Each workout has one tracker. */
export const trackerRouteKey = (id: number | string) => `${id}_workoutTracker`;

/** Under which the tracker is remembered while results are written down in it. */
export const workoutEditRouteKey = (id: number | string) => `workoutTracker_edit_${id}`;
