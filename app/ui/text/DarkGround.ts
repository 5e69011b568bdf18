import { createContext } from 'react';

/**
 * Whether texts and fields stand on a dark ground, as in the sheets of a phone that is set to dark colours. Those without a
 * colour of their own are light there. Whoever paints a ground says which it is.
 */
export const DarkGround = createContext(false);
