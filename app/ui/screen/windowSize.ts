/**
 * The number of screen heights that a list keeps rendered: the visible one, and two above and two below it. React Native's
 * default is 21, which is too slow for cheap phones during scrolling. After a fast fling, both values show the same amount of
 * empty space.
 */
export const WINDOW_SIZE = 5;
