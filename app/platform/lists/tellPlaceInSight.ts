/** On phones, what is behind another screen keeps its place. */
export const tellPlaceInSight = () => undefined;
