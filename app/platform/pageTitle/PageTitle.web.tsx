import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PageTitleProps } from './PageTitle';

/** Milliseconds. Screens are drawn in many steps, and a name may be loading still. */
const SETTLING = 100;

/** The page is called as the screen in front calls itself, by its first heading, and after it the app. */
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
      // What lies behind the screen in front is inert. A menu over all screens changes nothing.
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
