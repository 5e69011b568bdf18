/*
 * Draws one pressable folder heading. The parent decides whether it is open: a press only hands
 * the folder back through `onPress`, and the new `isOpen` arrives as a prop. That flag sets both
 * the direction of the arrow and the expanded state for screen readers. Each level indents by 20,
 * so a folder at depth 2 starts 40 further in, and only titles at depth 0 are bold.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { Folder } from '@/feature/training/workoutLibrary/importing/folders';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { foldArrowImages } from '@/ui/list/reimagine/images';
import { getIconColor } from '@/ui/navbar/themeColorGetters';

type Props = { folder: Folder; depth: number; isOpen: boolean; onPress: (folder: Folder) => void };

/** The title of a folder. A press opens or closes it. */
export const FolderRow = ({ folder, depth, isOpen, onPress }: Props) => {
  const iconColor = getIconColor(useTheme());
  return (
    <ListTouchable accessibilityState={{ expanded: isOpen }} onPress={() => onPress(folder)}>
      <ListItem size={ListItem.Size.Medium}>
        <View style={[styles.row, { paddingLeft: depth * 20 }]}>
          <Image source={folder.icon} style={[styles.icon, { tintColor: iconColor }]} />
          <View style={styles.title}>
            <ListTitle labelStyle={depth === 0 && styles.top}>{folder.title}</ListTitle>
          </View>
          <Image source={foldArrowImages.icArrowDown} style={[styles.arrow, isOpen && styles.open]} />
        </View>
      </ListItem>
    </ListTouchable>
  );
};

/**
 * `open` turns the down arrow by half a turn, so one image serves both states. `title` takes the
 * free width and so keeps the arrow at the far edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 24, height: 24 },
  title: { flex: 1 },
  top: { fontWeight: '600' },
  arrow: { width: 14, height: 7, tintColor: colorTable.colors.gray },
  open: { transform: [{ rotate: '180deg' }] },
});
