import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PageTitleProps } from './PageTitle';

/** In milliseconds. Screens render in many steps, and a name may still be loading. */
const SETTLING = 100;

/** Sets the page's title to the first heading of the front screen, followed by the app's name. */
export const PageTitle = ({ children, getDefault }: PageTitleProps) => {
  const screens = useRef<View & HTMLElement>(null);
  const nameScreen = useEffectEvent(getDefault);
  useEffect(() => {
    const { current } = screens;
    if (!current) return;
    const app = document.title;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const write = () => {
      timer = undefined;
      // Screens behind the front one are inert, so their headings are ignored. A menu over all screens doesn't change the
      // title.
      const heading = current.querySelector('h1:not(:scope [inert] *)');
      const name = heading?.getAttribute('aria-label') || heading?.textContent || nameScreen();
      document.title = name ? `${name} – ${app}` : app;
    };
    const observer = new MutationObserver(() => {
      timer ??= setTimeout(write, SETTLING);
    });
    observer.observe(current, {
      subtree: true,
      childList: true,
      characterData: true,
      attributeFilter: ['inert', 'aria-label'],
    });
    return () => {
      observer.disconnect();
      clearTimeout(timer);
      document.title = app;
    };
  }, []);
  return (
    <View ref={screens} style={styles.screens}>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({ screens: { flex: 1 } });
