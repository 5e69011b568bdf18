/** Does nothing: on phones, lists render their rows in time. */
export const drawInTime = () => undefined;
