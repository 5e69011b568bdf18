import { createContext, type Dispatch, type SetStateAction } from 'react';

/**
 * Changes the number of components on a screen that hide the chat head. If there are any, the screen leaves no space for the
 * chat head.
 */
export const HeadHiders = createContext<Dispatch<SetStateAction<number>>>(() => undefined);
