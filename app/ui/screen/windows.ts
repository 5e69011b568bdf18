import { NavigationContext } from '@react-navigation/native';
import {
  type ComponentType,
  createContext,
  Fragment,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useState,
} from 'react';
import { leaveForms$ } from '@/common/navigation/unsaved';

/** The modals that are open, the one in front last. The app's own window lies behind them. */
const modals: object[] = [];

/** The modal around a component. In the app's own window there is none. */
export const ModalContext = createContext<object | undefined>(undefined);

/** Enters a modal among the open ones for as long as it is visible, which ends before it has moved out. */
export const useModal = (isVisible: boolean) => {
  const [modal] = useState(() => ({}));
  useLayoutEffect(() => {
    if (!isVisible) return;
    modals.push(modal);
    return () => void modals.splice(modals.indexOf(modal), 1);
  }, [isVisible, modal]);
  return modal;
};

/**
 * Gives a function that tells whether this component's window is in front. What any code can ask for, such as a shared
 * sheet, has a host in every window, of which the one in front answers.
 */
export const useIsInFront = () => {
  const modal = useContext(ModalContext);
  return useCallback(() => modals.at(-1) === modal, [modal]);
};

/** Does this component lie over all screens, such as in a window, a sheet or a menu? */
export const useIsOverScreens = () => {
  const isInScreen = useContext(NavigationContext) !== undefined;
  return useContext(ModalContext) !== undefined || !isInScreen;
};

const layers = new Set<() => void>();
/** Names what closes this component where it lies over all screens, and would cover what a notification opens. */
export const useLayer = (close: () => void) => {
  const isOverScreens = useIsOverScreens();
  const closeLatest = useEffectEvent(close);
  useEffect(() => {
    if (!isOverScreens) return;
    const layer = () => closeLatest();
    layers.add(layer);
    return () => void layers.delete(layer);
  }, [isOverScreens]);
};

/** Closes all that lies over the screens, so that what opens next can be seen. What is being entered there asks first. */
export const clearScreen = (goOn: () => void) =>
  leaveForms$(({ isOverScreens }) => isOverScreens).subscribe(() => {
    for (const close of [...layers].reverse()) close();
    goOn();
  });

/** Draws menus, sheets, hints and confirmations above the content of a window. The app says which hosts there are. */
export const HostsContext = createContext<ComponentType<{ children: ReactNode }>>(Fragment as never);
