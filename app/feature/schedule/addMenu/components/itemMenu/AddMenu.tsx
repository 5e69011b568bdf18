/*
 * Draws the given items in a column at the right edge of the screen, or nothing while the store
 * has the menu closed. The items gather at the bottom, over a gap that keeps the add button free.
 */
import { Pressable, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import type { AddMenuItem } from '@/feature/schedule/addMenu/components/itemMenu/buildAddMenu';
import { MenuItem } from '@/feature/schedule/addMenu/components/itemMenu/MenuItem';
import { isMenuOpen } from '@/feature/schedule/addMenu/selectors';
import { menuClose } from '@/feature/schedule/addMenu/sliceActions';

type Props = { menuItems?: AddMenuItem[] };

/** A short column of menu items above the add button, for screens with only a few things to add. */
export const AddMenu = ({ menuItems = [] }: Props) => {
  const dispatch = useDispatch();
  const isOpen = useAppSelector(isMenuOpen);
  // The items unmount together with the menu, so they can be passed a constant `visible` below.
  if (!isOpen) return null;
  // The Pressable fills the column, so a press next to an item closes the menu. Being not
  // accessible itself, it leaves the items separately reachable for screen readers.
  return (
    <SafeAreaView edges={['top', 'bottom']} style={styles.column}>
      <StatusBar barStyle="light-content" />
      <Pressable accessible={false} tabIndex={-1} onPress={() => dispatch(menuClose())} style={styles.entries}>
        {menuItems.map((item) => (
          <MenuItem item={item} key={item.key} visible />
        ))}
      </Pressable>
      <View style={styles.buttonPlace} />
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({
  column: { position: 'absolute', top: 0, right: 0, bottom: 0, paddingTop: 20 },
  entries: { flex: 1, justifyContent: 'flex-end' },
  buttonPlace: { height: 73 },
});
