/** Does nothing: phones handle the space bar of a connected keyboard by themselves. */
export const pressWithSpace = () => undefined;
