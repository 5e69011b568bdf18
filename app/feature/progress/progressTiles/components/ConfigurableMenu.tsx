import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { type MenuSection, moveItem } from '@/feature/progress/progressTiles/menuSections';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { DraggableSectionList } from '@/ui/list/draggable/DraggableSectionList';
import { PickerWrapper } from '@/ui/pickers/PickerWrapper';

const { cancel, save } = strings.datePicker;

type Props = {
  data: MenuSection[];
  onSave: (sections: MenuSection[]) => void;
  onCancel: () => void;
};

const Sections = ({ data, onSave, onCancel, visible }: Props & { visible: boolean }) => {
  const { height } = useWindowDimensions();
  // The home may be loaded anew meanwhile. The list goes on with the order that it was opened with.
  const [before] = useState(data);
  const [sections, setSections] = useState(before);
  const isMoved = visible && !isEqual(sections, before);
  // The list lies in a window, which this component opens.
  const leaveFor = useUnsaved(() => isMoved, { isOverScreens: visible });
  return (
    <PickerWrapper
      cancelButtonText={cancel}
      onCancel={() => leaveFor(onCancel)}
      onSave={() => (isMoved ? onSave(sections) : onCancel())}
      saveButtonText={save}
      visible={visible}
    >
      <View style={[styles.list, { height: height * 0.8 }]}>
        <DraggableSectionList
          data={before}
          onMovedItem={({ nativeEvent }) => setSections((current) => moveItem(current, nativeEvent))}
        />
      </View>
    </PickerWrapper>
  );
};

/** Arranges the tiles of the home. What is moved counts once it is saved. */
export const ConfigurableMenu = ({ visible = false, ...props }: Props & { visible?: boolean }) => {
  // The list keeps the order that the user makes, so each opening begins with a new one.
  const [openings, setOpenings] = useState(0);
  const [wasVisible, setWasVisible] = useState(false);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setOpenings(openings + 1);
  }
  return openings > 0 && <Sections key={openings} {...props} visible={visible} />;
};

const styles = StyleSheet.create({ list: { overflow: 'hidden' } });
