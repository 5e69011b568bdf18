/** A trainer can send photos of the same day for several clients at once. */
export const uploadKey = ({ userID, date }: { userID: number; date: string }) => `${userID}/${date}`;
/** Of the screen that takes and sends them. One whose photos haven't arrived waits beneath that of another day. */
export const takePhotoKey = (series: { userID: number; date: string }) => `TakePhoto_${uploadKey(series)}`;
