/**
 * Returns the key of an upload. It contains the user, because a trainer can upload photos of the same day for several clients
 * at once.
 */
export const uploadKey = ({ userID, date }: { userID: number; date: string }) => `${userID}/${date}`;
/**
 * The key of the route that takes a day's photos. Two of these screens can be open, because one with a failed upload stays
 * open.
 */
export const takePhotoKey = (series: { userID: number; date: string }) => `TakePhoto_${uploadKey(series)}`;
