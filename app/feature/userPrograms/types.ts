/** How many of a plan's workouts are asked for at first. As many outlast a restart of the app. */
export const FetchCount = { Initial: 20 } as const;
