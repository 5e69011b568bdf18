import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type RefreshControlProps, StyleSheet, View } from 'react-native';
import { CircularIndicator } from '@/ui/loading/CircularIndicator';

/** How far a list must be pulled to be refreshed. */
const FULL_PULL = 80;

/**
 * Browsers know no pull within a page, so this one follows a finger, or a wheel that is turned on at the top of the list.
 * The scroll view puts itself inside.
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
    // A page around the list would move away with the pull.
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
        // What follows the finger itself, such as a row that is being moved, is not pulled.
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
  // Without a box of its own, so that the scroll view is laid out as if it stood alone.
  frame: { display: 'contents' },
  // Takes no room, and so lies where the scroll view begins.
  place: { height: 0, zIndex: 1, alignItems: 'center', pointerEvents: 'none' },
  indicator: { position: 'absolute' },
});
