/**
 * How many screens of rows a list keeps: the one in view, and two above and below. React Native's own 21 cost a cheap phone
 * several pictures at each step of scrolling, and nobody flings past two before the next are drawn.
 */
export const WINDOW_SIZE = 5;
