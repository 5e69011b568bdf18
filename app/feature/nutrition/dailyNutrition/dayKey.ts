/** The key of a day in the store. Contains the user, because two clients have days with the same date. */
export const dayKey = (userID: number, date: string) => `${userID}/${date}`;
