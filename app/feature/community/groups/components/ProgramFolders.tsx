import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { userGroupImages } from '@/feature/community/groups/images';
import type { ProgramFolders as Folders } from '@/feature/community/groups/masterPrograms';
import type { MasterProgram } from '@/feature/training/programs/library/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ExpandableMenu } from '@/ui/list/reimagine/ExpandableMenu';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  folders: Folders;
  selected?: MasterProgram | null;
  selectWorkout: (program: MasterProgram) => void;
  defaultOpen?: boolean;
};

/** Shows the business's programs and the trainer's own in two folders. The user can select one program. */
export const ProgramFolders = ({ folders, selected, selectWorkout, defaultOpen = false }: Props) => {
  const drawFolder = (title: string, programs: readonly MasterProgram[]) => (
    <ExpandableMenu<MasterProgram | null>
      data={programs.length ? programs : [null]}
      expanded={defaultOpen}
      itemSeparatorComponent={<ListDivider offset={56} />}
      keyExtractor={(program) => String(program?.id)}
      renderItem={({ item: program }) =>
        program ? (
          <SelectableItem
            iconComponent={<Image source={userGroupImages.program} style={styles.icon} />}
            onPress={() => selectWorkout(program)}
            selected={program.id === selected?.id}
            size={ListItem.Size.Medium}
            text={program.name}
          />
        ) : (
          <View style={styles.empty}>
            <AnimatedLabel style={styles.text}>{strings.videoWorkout.noMasterProgram}</AnimatedLabel>
          </View>
        )
      }
      title={title}
    />
  );
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {drawFolder(strings.groups.sharedPrograms, folders.sharedProgram)}
      <ListDivider />
      {drawFolder(strings.groups.myPrograms, folders.personalProgram)}
      <ListDivider />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  content: { ...column, paddingBottom: 32 },
  icon: { width: 28, height: 28, marginRight: 12 },
  empty: { height: 132, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 32 },
  text: { fontSize: 15, textAlign: 'center', color: colorTable.colors.gray3 },
});
