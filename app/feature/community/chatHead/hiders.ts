import { createContext, type Dispatch, type SetStateAction } from 'react';

/**
 * The function that changes how many components on a screen hide the chat head. If there are any, the screen leaves no space
 * for the chat head.
 */
export const HeadHiders = createContext<Dispatch<SetStateAction<number>>>(() => undefined);
