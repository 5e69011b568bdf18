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

/** Identifies the modal that a component is in. `undefined` in the app's own window. */
export const ModalContext = createContext<object | undefined>(undefined);

/**
 * Registers a modal as open while it is visible. A closing modal no longer counts as open, even before its animation has
 * finished.
 */
export const useModal = (modal: object, isVisible: boolean) =>
  useLayoutEffect(() => {
    if (!isVisible) return;
    openWindows.push(modal);
    return () => void openWindows.splice(openWindows.indexOf(modal), 1);
  }, [isVisible, modal]);

/**
 * Returns a function that returns true if this component's window is in front. Every window has its own copy of the shared
 * sheets and menus, and only the copy in the front window opens.
 */
export const useIsInFront = () => {
  const modal = useContext(ModalContext);
  return useCallback(() => openWindows.at(-1) === modal, [modal]);
};

/** The time until a closing window has disappeared, in milliseconds. The animation itself takes half a second on iOS. */
const GONE = { moving: 700, still: 100 };
/**
 * In milliseconds. If a window isn't visible after this time, iOS has refused to open it, and it is closed before the next
 * attempt. A busy phone may need seconds to open a window. With a shorter time, such a window would be closed too, and the
 * user's entries in it would be lost.
 */
const REFUSED = 5000;
/** The windows above the app's own on iOS, with the top one last. Each is listed from its opening until it has disappeared. */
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
 * Decides when a window opens and closes, because iOS has these faults:
 *
 * - It refuses a window that doesn't open from the window in front, or that opens while that one is still moving in. It
 *   reports no error. So the window waits until it can open, and tries again if it was refused.
 * - If a window closes while another one is above it, iOS closes the upper one instead and leaves the lower one empty above
 *   the app. So the upper windows close first.
 * - A window that has to close while it is still moving in would stay open for good. So it closes after that.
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
    // If the window was closed before it was visible, the next one needn't wait for it to disappear.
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

/** True if a field can open the keyboard here. On Android this is impossible in a window that is still opening. */
export const HasKeyboard = createContext(true);

/** True if this component is above all screens, such as in a window, a sheet or a menu. */
export const useIsOverScreens = () => {
  const isInScreen = useContext(NavigationContext) !== undefined;
  return useContext(ModalContext) !== undefined || !isInScreen;
};

const layers = new Set<() => void>();
/**
 * Registers a function that closes this component, if the component is above all screens. It is called before a notification
 * opens a screen, which the component would otherwise cover.
 */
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

/**
 * Closes everything above the screens, and then calls `goOn`, which opens another screen. If there are unsaved entries above
 * the screens, the user is asked first.
 */
export const clearScreen = (goOn: () => void) =>
  leaveForms$(({ isOverScreens }) => isOverScreens).subscribe(() => {
    for (const close of [...layers].reverse()) close();
    goOn();
  });

/** The component that renders menus, sheets, hints and confirmations above the content of a window. The app sets it. */
export const HostsContext = createContext<ComponentType<{ children: ReactNode }>>(Fragment as never);
