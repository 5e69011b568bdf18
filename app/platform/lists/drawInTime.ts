/** On phones, rows come in time by themselves. */
export const drawInTime = () => undefined;
