import { createContext, useContext } from 'react';

/** True for the items of a header that is disabled as a whole. */
export const DisabledInteractionContext = createContext(false);

/** Returns whether a header item ignores presses. The item's own prop has priority over the state of the header. */
export const useDisabledInteraction = (disableInteraction?: boolean) => {
  const isHeaderDisabled = useContext(DisabledInteractionContext);
  return disableInteraction ?? isHeaderDisabled;
};

/** A "More" button calls this function when it appears in the header and when it disappears. */
export const MoreButtonContext = createContext<(isShown: boolean) => void>(() => undefined);

/** True for the items at the right of a header. They are the main actions of the screen, and their texts are bold. */
export const MainSideContext = createContext(false);
