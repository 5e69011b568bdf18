import { createContext, useContext } from 'react';

/** The header that is disabled as a whole tells its items so. */
export const DisabledInteractionContext = createContext(false);

/** Is a header item to ignore presses? What the item itself is told wins over the state of its header. */
export const useDisabledInteraction = (disableInteraction?: boolean) => {
  const isHeaderDisabled = useContext(DisabledInteractionContext);
  return disableInteraction ?? isHeaderDisabled;
};

/** A more button tells the header here that it is there, and that it is gone. */
export const MoreButtonContext = createContext<(isShown: boolean) => void>(() => undefined);

/** At the right end of a header stands what the screen is there for, and its texts are bold. */
export const MainSideContext = createContext(false);
