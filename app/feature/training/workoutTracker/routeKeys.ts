/** Returns a key that gives each workout only one tracker. */
export const trackerRouteKey = (id: number | string) => `${id}_workoutTracker`;

/** Returns the key that stores the tracker's route during an edit, so that it opens again after a restart. */
export const workoutEditRouteKey = (id: number | string) => `workoutTracker_edit_${id}`;
