/** A phone's own keyboards do it. */
export const pressWithSpace = () => undefined;
