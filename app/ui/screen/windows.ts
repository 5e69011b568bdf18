import {
  type ComponentType,
  createContext,
  Fragment,
  type ReactNode,
  useCallback,
  useContext,
  useLayoutEffect,
  useState,
} from 'react';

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

/** Draws menus, sheets, hints and confirmations above the content of a window. The app says which hosts there are. */
export const HostsContext = createContext<ComponentType<{ children: ReactNode }>>(Fragment as never);
