import { createContext, type Dispatch, type SetStateAction } from 'react';

/** For the frame of a screen: how many parts of that screen hide the chat head, so that its content leaves no room for it. */
export const HeadHiders = createContext<Dispatch<SetStateAction<number>>>(() => undefined);
