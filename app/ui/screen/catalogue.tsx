import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Menu, MenuOptions, MenuTrigger } from 'react-native-popup-menu';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_ADD_MEAL } from '@/ui/guide/types/names';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { MenuOption } from '@/ui/menus/MenuOption';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import { Modal } from '@/ui/screen/Modal';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const counts = Array.from({ length: 10 }, (_, i) => ({ value: i + 1, label: `${i + 1} meals` }));

/**
 * Shows that menus, pickers and sheets appear above a modal, although the functions that open them come from the screen behind
 * it. Most of the app does the same.
 */
const Everything = () => {
  const [isOpen, setOpen] = useState(false);
  const [chosen, setChosen] = useState('nothing');
  const [count, setCount] = useState(3);
  const hinted = useRef<View>(null);
  const { top } = useSafeAreaInsets();
  const options = ['Edit', 'Duplicate'].map((option) => ({ option, action: () => setChosen(option) }));
  const openMenu = buildActionSheet([...options, { option: 'Cancel' }], useActionSheet());
  const openHint = () =>
    measurePlace(hinted.current, (triggerLayout) => showGuide({ name: GUIDE_ADD_MEAL, config: { triggerLayout } }));
  const save = () => {
    infoBlock.showSavedBlock();
    setOpen(false);
  };
  return (
    <View style={styles.column}>
      <LinkButton onPress={() => setOpen(true)} text="Open a modal" />
      <Modal animationType="slide" onRequestClose={() => setOpen(false)} visible={isOpen}>
        <View style={[styles.page, { paddingTop: top + 24 }]}>
          <AnimatedLabel>{`Chosen: ${chosen}`}</AnimatedLabel>
          <LinkButton onPress={openMenu} text="Option menu" />
          <Menu onSelect={setChosen}>
            <MenuTrigger>
              <AnimatedLabel style={styles.text}>Context menu</AnimatedLabel>
            </MenuTrigger>
            <MenuOptions>
              <MenuOption value="Reply">
                <AnimatedLabel style={styles.text}>Reply</AnimatedLabel>
              </MenuOption>
            </MenuOptions>
          </Menu>
          <PickerListWithHooks data={counts} defaultValue={count} onSave={setCount} touchable={false}>
            <LinkButton text={`${count} meals`} />
          </PickerListWithHooks>
          <View collapsable={false} ref={hinted}>
            <LinkButton onPress={openHint} text="Hint" />
          </View>
          <LinkButton
            onPress={() => alertPrompt.prompt('Name', '', [{ text: 'OK', onPress: setChosen }])}
            text="Prompt"
          />
          <LinkButton onPress={infoBlock.showSavedBlock} text="Confirmation" />
          <LinkButton onPress={save} text="Save and close" />
          <View style={styles.foot}>
            <StyledTextInput placeholder="Stays above the keyboard" style={styles.input} />
          </View>
        </View>
      </Modal>
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'flex-start', paddingHorizontal: 16 },
  page: { flex: 1, alignItems: 'flex-start', gap: 16, padding: 16, backgroundColor: colorTable.colors.white },
  text: { fontSize: 14 },
  foot: { flex: 1, alignSelf: 'stretch', justifyContent: 'flex-end' },
  input: { padding: 12, fontSize: 16, backgroundColor: colorTable.colors.lightGray4 },
});

export const entries: CatalogueEntry[] = [{ title: 'A modal, and what opens in it', Component: Everything }];
