import { StyleSheet } from 'react-native';
import { GroupPicture } from '@/feature/community/groups/components/GroupPicture';
import { type GroupIcon, iconArray } from '@/feature/community/groups/groupIcons';
import { Touchable } from '@/ui/buttons/Touchable';
import { ScrollView } from '@/ui/screen/ScrollView';
import { shareOfRow } from '@/ui/screen/screenSize';

/** All icons that a group can have. */
export const IconList = ({ onPress }: { onPress: (icon: GroupIcon) => void }) => (
  <ScrollView contentContainerStyle={styles.grid}>
    {iconArray.map((icon) => (
      <Touchable
        accessibilityLabel={icon.name}
        key={icon.iconStr}
        onPress={() => onPress(icon)}
        style={styles.cell}
        testID={icon.iconStr}
      >
        <GroupPicture icon={icon.iconStr} size={43} />
      </Touchable>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 16 },
  cell: { width: shareOfRow(5), height: 76, alignItems: 'center', justifyContent: 'center' },
});
