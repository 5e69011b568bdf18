/** All that changes an appointment takes turns, also among the classes: who cancels and books again is in. */
export const recordOf = (id: number) => `appointment ${id}`;
