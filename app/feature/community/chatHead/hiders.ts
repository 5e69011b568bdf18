import { createContext, type Dispatch, type SetStateAction } from 'react';

/**
 * Lets a screen's frame count the components that hide the chat head. If there are any, the frame leaves no space for the head.
 */
export const HeadHiders = createContext<Dispatch<SetStateAction<number>>>(() => undefined);
