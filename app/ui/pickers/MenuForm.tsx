import { useRef } from 'react';
import { FlatList, View } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { AndroidMenuItem, AndroidPickerListHeight } from '@/ui/pickers/AndroidMenuItem';
import { SlideInMenu } from '@/ui/pickers/SlideInMenu';
import type { PickerFormProps, PickerValue } from '@/ui/pickers/types';

const MAX_HEIGHT = 400;

/** A menu with a check mark at the current value. It closes when the user selects a value. */
export const MenuForm = <Value extends PickerValue>({
  data,
  defaultValue,
  onSave,
  onCancel,
  drawTrigger,
  insets: { bottom },
}: PickerFormProps<Value>) => {
  const menu = useRef<Menu>(null);
  const isChosen = useRef(false);

  const open = () => {
    isChosen.current = false;
    menu.current?.open();
  };
  const choose = (value: Value) => {
    isChosen.current = true;
    onSave(value);
  };
  const onClose = () => {
    if (!isChosen.current) onCancel();
  };

  const wholeHeight = data.length * AndroidPickerListHeight + bottom;
  const current = data.findIndex(({ value }) => value === defaultValue);
  return (
    <Menu ref={menu} onClose={onClose} onSelect={choose} renderer={SlideInMenu}>
      {/* The menu library only measures this element. The component that `drawTrigger` returns opens the menu when it is
          pressed. */}
      <MenuTrigger customStyles={{ TriggerTouchableComponent: View }}>{drawTrigger(open)}</MenuTrigger>
      <MenuOptions>
        <FlatList
          contentContainerStyle={{ paddingBottom: bottom }}
          data={data}
          getItemLayout={(_data, index) => ({
            length: AndroidPickerListHeight,
            offset: index * AndroidPickerListHeight,
            index,
          })}
          // Start at the current value only if the list is long enough to scroll. In a short list, the rows before this value
          // would never be rendered.
          initialScrollIndex={wholeHeight > MAX_HEIGHT ? Math.max(current, 0) : 0}
          keyExtractor={({ value }) => `pickerList_${value}`}
          renderItem={({ item, index }) => <AndroidMenuItem {...item} selected={index === current} />}
          style={{ height: Math.min(wholeHeight, MAX_HEIGHT) }}
          testID={getTestID(TEST_ID.PICKER.LIST)}
        />
      </MenuOptions>
    </Menu>
  );
};
