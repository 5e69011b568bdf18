/*
 * Measures the menu's room and draws the page that the store marks as shown. The page waits for
 * the first measurement, because it needs `menuLayout`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { pages } from '@/feature/schedule/addMenu/pages';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import type { MenuPageProps } from '@/feature/schedule/addMenu/types';

/** Renders the current page of the menu. */
export const Menu = () => {
  const page = useAppSelector(shownPage);
  const index = useAppSelector(({ menu }) => menu.currentStackIndex);
  const [menuLayout, setMenuLayout] = useState<MenuPageProps['menuLayout']>();
  // An entry of `pages` is a function that returns the component. Without a page or a matching
  // entry, nothing is drawn.
  const Page = page && pages[page.type]?.();
  // The stack index as `key` remounts the page when the index changes, so state fixed at the first
  // render is set anew.
  return (
    <View
      onLayout={({ nativeEvent }) => setMenuLayout(nativeEvent.layout)}
      pointerEvents="box-none"
      style={styles.room}
    >
      {menuLayout && Page && <Page key={index} menuLayout={menuLayout} />}
    </View>
  );
};

const styles = StyleSheet.create({ room: { flex: 1, overflow: 'hidden' } });
