import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type RefreshControlProps, StyleSheet, View } from 'react-native';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';

/** How far the user has to pull a list to refresh it. */
const FULL_PULL = 80;

/**
 * Browsers have no pull to refresh inside a page. So this component follows a finger, or a mouse wheel at the top of the list.
 * React Native's scroll view renders itself as its child.
 */
export const RefreshControl = ({
  refreshing,
  onRefresh,
  enabled = true,
  tintColor,
  children,
}: RefreshControlProps & { children?: ReactNode }) => {
  const frame = useRef<View>(null);
  const [pull, setPull] = useState(0);
  const refresh = useEffectEvent(() => onRefresh?.());

  useEffect(() => {
    if (!enabled) return;
    const element = frame.current as unknown as HTMLElement;
    // Keeps the page around the list from moving while the user pulls the list.
    const list = element.lastElementChild as HTMLElement | null;
    if (list) list.style.overscrollBehaviorY = 'contain';
    let isPull = false;
    let distance = 0;
    let touchedAt = { clientX: 0, clientY: 0 };
    let wheelRest: ReturnType<typeof setTimeout> | undefined;

    const begin = () => {
      isPull = (element.lastElementChild?.scrollTop ?? 0) <= 0;
      distance = 0;
    };
    const move = (to: number) => {
      distance = to;
      if (isPull) setPull(Math.min(Math.max(to, 0), FULL_PULL));
    };
    const end = () => {
      wheelRest = undefined;
      if (isPull && distance >= FULL_PULL) refresh();
      isPull = false;
      setPull(0);
    };

    const listeners = new AbortController();
    const { signal } = listeners;
    element.addEventListener(
      'touchstart',
      ({ target, touches }) => {
        begin();
        touchedAt = touches[0];
        // Don't pull the list if the touched element handles the touch itself, such as the handle for dragging a row.
        if ((target as HTMLElement).closest('[style*="touch-action: none"]')) isPull = false;
      },
      { signal, passive: true },
    );
    element.addEventListener(
      'touchmove',
      (event) => {
        const [{ clientX, clientY }] = event.touches;
        const down = clientY - touchedAt.clientY;
        if (down <= Math.abs(clientX - touchedAt.clientX)) isPull = false;
        move(down / 2);
        if (isPull && event.cancelable) event.preventDefault();
      },
      { signal, passive: false },
    );
    element.addEventListener('touchend', end, { signal });
    element.addEventListener('touchcancel', end, { signal });
    element.addEventListener(
      'wheel',
      ({ deltaY }) => {
        if (!wheelRest) begin();
        clearTimeout(wheelRest);
        wheelRest = setTimeout(end, 200);
        move(distance - deltaY / 4);
      },
      { signal, passive: true },
    );
    return () => {
      listeners.abort();
      clearTimeout(wheelRest);
    };
  }, [enabled]);

  const shown = refreshing ? 1 : pull / FULL_PULL;
  return (
    <View ref={frame} style={styles.frame}>
      {shown > 0 && (
        <View style={styles.place}>
          <View style={[styles.indicator, { opacity: shown, transform: [{ translateY: 32 * shown - 16 }] }]}>
            <CircularIndicator color={tintColor as string | undefined} />
          </View>
        </View>
      )}
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  // With `contents` this element has no effect on the layout of the scroll view inside it.
  frame: { display: 'contents' },
  // Has no height, so the indicator is at the top of the scroll view.
  place: { height: 0, zIndex: 1, alignItems: 'center', pointerEvents: 'none' },
  indicator: { position: 'absolute' },
});
