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
  useSyncExternalStore,
} from 'react';
import type { ModalProps } from 'react-native';
import { openWindows } from '@/common/navigation/openWindows';
import { leaveForms$ } from '@/common/navigation/unsaved';
import { system } from '@/platform/system/system';

/** The modal around a component. In the app's own window there is none. */
export const ModalContext = createContext<object | undefined>(undefined);

/** Enters a modal among the open ones for as long as it is visible, which ends before it has moved out. */
export const useModal = (modal: object, isVisible: boolean) =>
  useLayoutEffect(() => {
    if (!isVisible) return;
    openWindows.push(modal);
    return () => void openWindows.splice(openWindows.indexOf(modal), 1);
  }, [isVisible, modal]);

/**
 * Gives a function that tells whether this component's window is in front. What any code can ask for, such as a shared
 * sheet, has a host in every window, of which the one in front answers.
 */
export const useIsInFront = () => {
  const modal = useContext(ModalContext);
  return useCallback(() => openWindows.at(-1) === modal, [modal]);
};

/** In milliseconds: until then a window that closes has gone. To move one out takes an iPhone half a second, once it has begun. */
const GONE = { moving: 700, still: 100 };
/**
 * In milliseconds: a window that hasn't shown itself by then was refused. On a busy phone one that opens can take seconds to say so,
 * and would be closed with all that is entered in it.
 */
const REFUSED = 5000;
/** An iPhone's, over the app's own, the last one on top, from the moment each is to be there until it has moved out. */
let windows: readonly { hasShown: boolean }[] = [];
const watchers = new Set<() => void>();
const setWindows = (next: typeof windows) => {
  windows = next;
  for (const watch of watchers) watch();
};
const watchWindows = (watch: () => void) => {
  watchers.add(watch);
  return () => void watchers.delete(watch);
};

/**
 * Whether a window is to be there. An iPhone refuses one that doesn't open from the window in front, or while that one is still
 * moving in, and never says so: it waits until it can open, and asks once more if it was refused. Told to close one with another on
 * top, an iPhone closes that other one, and leaves the first empty over the app: so those on top go first. One that still moves in
 * would stay for good: it closes once it has.
 */
export const useWindow = (isWanted: boolean, animation: ModalProps['animationType'] = 'none') => {
  const parent = useContext(ModalContext);
  const [window] = useState(() => ({ hasShown: false }));
  const [wasStanding, setStanding] = useState(false);
  const isHeld = useSyncExternalStore(watchWindows, () => {
    if (isWanted === wasStanding) return false;
    const front = windows.at(-1);
    const isMovingIn = animation !== 'none' && !window.hasShown;
    if (!isWanted) return windows.includes(window) && (front !== window || isMovingIn);
    return !!front && !(front === parent && front.hasShown);
  });
  const isStanding = isHeld ? wasStanding : isWanted;
  if (isStanding !== wasStanding) setStanding(isStanding);
  const leave = useEffectEvent((isRefused: boolean) => {
    const forget = () => setWindows(windows.filter((one) => one !== window));
    const time = isRefused || animation === 'none' ? GONE.still : GONE.moving;
    // What was closed before it could be seen is in nobody's way.
    if (!window.hasShown && !isRefused) return forget();
    setTimeout(forget, time);
  });
  useLayoutEffect(() => {
    if (!isStanding || !system.isIOS) return;
    window.hasShown = false;
    setWindows([...windows, window]);
    let isRefused = false;
    const timer = setTimeout(() => {
      isRefused = !window.hasShown;
      if (isRefused) setStanding(false);
    }, REFUSED);
    return () => {
      clearTimeout(timer);
      leave(isRefused);
    };
  }, [isStanding, window]);
  const onShow = () => {
    window.hasShown = true;
    setWindows([...windows]);
  };
  return { window, isStanding, onShow };
};

/** Can a field have the keyboard here? Android gives it to no window that is still opening. */
export const HasKeyboard = createContext(true);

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
