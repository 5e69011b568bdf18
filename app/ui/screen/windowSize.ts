/**
 * How many screens of rows a list keeps: the one in view, and two above and below. React Native would keep 21, which a cheap
 * phone can't draw in time while one scrolls. Fast flings run into as much emptiness with either.
 */
export const WINDOW_SIZE = 5;
