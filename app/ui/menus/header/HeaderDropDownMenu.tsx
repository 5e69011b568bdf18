import { Fragment, type ReactNode, useEffect, useRef } from 'react';
import { type ImageSourcePropType, ScrollView, StyleSheet } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { CenteredHeaderContextMenu, HeaderContextMenu } from '@/ui/menus/header/HeaderContextMenu';
import { HeaderMenuItem } from '@/ui/menus/header/HeaderMenuItem';
import { MENU_WIDTH } from '@/ui/menus/MenuLayer';
import { useDisabledInteraction } from '@/ui/navbar/headerContext';

export type MenuItem = { text: string; description?: string; icon?: ImageSourcePropType };

export type HeaderMenuProps<Item extends MenuItem> = {
  /** The options of the menu, in sections. */
  data: readonly { data: readonly Item[] }[];
  /** Called with the selected item from `data`. */
  onPress: (item: Item) => void;
  onOpen?: () => void;
  onClose?: () => void;
  /** True opens the menu without a press on its button. When it becomes false, the menu closes. */
  showMenu?: boolean;
  /** Centres the menu in the window instead of aligning it with its button. */
  alignCenter?: boolean;
  testID?: string;
};

/** Makes its children a button that opens a menu under the header. */
export const HeaderDropDownMenu = <Item extends MenuItem>({
  data,
  onPress,
  onOpen,
  onClose,
  showMenu = false,
  alignCenter = false,
  testID,
  children,
}: HeaderMenuProps<Item> & { children: ReactNode }) => {
  const disabled = useDisabledInteraction();
  const menu = useRef<Menu>(null);
  useEffect(() => {
    const { current } = menu;
    if (!showMenu) return;
    current?.open();
    return () => void current?.close();
  }, [showMenu]);

  const choose = (item: Item) => {
    menu.current?.close();
    onPress(item);
  };
  return (
    <Menu
      onClose={onClose}
      onOpen={onOpen}
      ref={menu}
      renderer={alignCenter ? CenteredHeaderContextMenu : HeaderContextMenu}
      style={styles.button}
    >
      <MenuTrigger
        customStyles={{ TriggerTouchableComponent: Touchable, triggerTouchable: { disabled } }}
        testID={getTestID(testID)}
      >
        {children}
      </MenuTrigger>
      <MenuOptions customStyles={{ optionsWrapper: styles.list }}>
        <ScrollView keyboardShouldPersistTaps="handled">
          {data.map((section, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: only its position identifies a section.
            <Fragment key={index}>
              {index > 0 && <ListDivider />}
              {section.data.map((item, position) => (
                <HeaderMenuItem
                  // biome-ignore lint/suspicious/noArrayIndexKey: two options may have the same text.
                  key={position}
                  description={item.description}
                  icon={item.icon}
                  onPress={() => choose(item)}
                  text={item.text}
                />
              ))}
            </Fragment>
          ))}
        </ScrollView>
      </MenuOptions>
    </Menu>
  );
};

const styles = StyleSheet.create({
  button: { flexShrink: 1 },
  list: { flexShrink: 1, minWidth: MENU_WIDTH, maxWidth: 1.5 * MENU_WIDTH },
});
