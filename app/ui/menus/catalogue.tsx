import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { Touchable } from '@/ui/buttons/Touchable';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { MenuOption } from '@/ui/menus/MenuOption';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const actions = ['Reply', 'Copy', 'Forward'];

const Context = () => {
  const [chosen, setChosen] = useState('Press for a menu');
  return (
    <View style={styles.row}>
      <Menu onSelect={setChosen}>
        <MenuTrigger customStyles={{ TriggerTouchableComponent: Touchable }}>
          <AnimatedLabel style={styles.text}>{chosen}</AnimatedLabel>
        </MenuTrigger>
        <MenuOptions>
          {actions.map((action) => (
            <MenuOption key={action} value={action}>
              <AnimatedLabel style={styles.text}>{action}</AnimatedLabel>
            </MenuOption>
          ))}
        </MenuOptions>
      </Menu>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 16 },
  text: { padding: 8, fontSize: 17 },
});

export const entries: CatalogueEntry[] = [{ title: 'Context menu', Component: Context }];
