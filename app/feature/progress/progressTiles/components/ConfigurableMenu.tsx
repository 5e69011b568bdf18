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
  // Keep the order with which this list was opened, because the home may be reloaded meanwhile.
  const [before] = useState(data);
  const [sections, setSections] = useState(before);
  const isMoved = visible && !isEqual(sections, before);
  // `isOverScreens` is needed because this list is in a window above the screens.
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

/** A dialog for arranging the home's tiles. The new order is applied when the user saves it. */
export const ConfigurableMenu = ({ visible = false, ...props }: Props & { visible?: boolean }) => {
  // Give the list a new key at each opening, so that it starts with the saved order. Otherwise it would still show an order
  // that the user hasn't saved.
  const [openings, setOpenings] = useState(0);
  const [wasVisible, setWasVisible] = useState(false);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible) setOpenings(openings + 1);
  }
  return openings > 0 && <Sections key={openings} {...props} visible={visible} />;
};

const styles = StyleSheet.create({ list: { overflow: 'hidden' } });
