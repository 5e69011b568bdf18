/** Under which a day is kept: two clients' days of one date never meet. */
export const dayKey = (userID: number, date: string) => `${userID}/${date}`;
