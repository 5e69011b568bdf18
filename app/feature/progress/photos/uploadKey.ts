/** A trainer can send photos of the same day for several clients at once. */
export const uploadKey = ({ userID, date }: { userID: number; date: string }) => `${userID}/${date}`;
