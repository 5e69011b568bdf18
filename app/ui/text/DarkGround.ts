import { createContext } from 'react';

/**
 * True if texts and fields are on a dark background, such as in a sheet on a device in dark mode. There they are white by
 * default. A component that sets a background colour must also set this.
 */
export const DarkGround = createContext(false);
