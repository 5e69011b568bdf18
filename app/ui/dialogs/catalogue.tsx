/*
 * Provides catalogue entries to try out the dialogs and the animated boxes by hand. The dialogs
 * are opened by calls to `alertPrompt` and `alertDialogs`, not rendered here, and their answers
 * come back through callbacks into local state. The boxes are rendered in place and share one
 * visibility flag.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { AnimatedBox, fade, scale, slideUp, zoom } from '@/ui/dialogs/AnimatedBox';
import * as alertDialogs from '@/ui/dialogs/alertDialogs';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { P } from '@/ui/text/Typography';

const { cancel, rename } = strings.dialogs;

const Dialogs = () => {
  const [name, setName] = useState('Upper body');
  // The rename button passes the entered text straight to `setName`, so the label below the link
  // shows the answer. The next prompt then starts with that name, because `defaultValue` is read
  // from the state on each press.
  const ask = () =>
    alertPrompt.prompt(
      'Rename workout',
      'The new name is shown to your clients.',
      [{ text: cancel }, { text: rename, style: 'cancel', disableAble: true, onPress: setName }],
      { defaultValue: name, placeholder: 'Name' },
    );
  const showAlert = () =>
    alertPrompt.alert('Rest day', 'Nothing is planned for today.', [{ text: strings.dialogs.ok }]);
  // Counts confirmed deletions. The number goes up when the delete button of the alert is pressed,
  // which makes a cancelled question visibly different from a confirmed one.
  const [deleted, setDeleted] = useState(0);
  return (
    <View style={styles.column}>
      <LinkButton onPress={ask} text="Text prompt" />
      <P>{name}</P>
      <LinkButton onPress={showAlert} text="Alert" />
      <LinkButton onPress={() => alertDialogs.showDeleteAlert(() => setDeleted(deleted + 1))} text="Delete an item" />
      <LinkButton onPress={() => alertDialogs.showDiscardAlert(() => {})} text="Discard what was entered" />
      <LinkButton onPress={alertDialogs.unableToSaveAlert} text="Unable to save" />
      <LinkButton onPress={() => alertDialogs.showMembershipCancelAlert(() => {})} text="Cancel a membership" />
      <P>{`Deleted: ${deleted}`}</P>
    </View>
  );
};

const Boxes = () => {
  // One flag drives the four boxes, so their animations run side by side and can be compared.
  const [visible, setVisible] = useState(true);
  return (
    <View style={styles.column}>
      <LinkButton onPress={() => setVisible(!visible)} text={visible ? 'Hide' : 'Show'} />
      <View style={styles.row}>
        {Object.entries({ slideUp, fade, scale, zoom }).map(([name, styleBuilder]) => (
          <View key={name} style={styles.place}>
            <AnimatedBox duration={400} style={styles.box} styleBuilder={styleBuilder} visible={visible}>
              <P>{name}</P>
            </AnimatedBox>
          </View>
        ))}
      </View>
    </View>
  );
};

/**
 * `place` keeps its 80 by 80 points while a box is hidden. An `AnimatedBox` renders nothing once
 * it has faded out, and without the fixed size the row would collapse.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'flex-start', gap: 16, paddingHorizontal: 16 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  place: { width: 80, height: 80 },
  box: { flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 8, backgroundColor: colors.blue[100] },
});

export const entries: CatalogueEntry[] = [
  { title: 'Dialogs', Component: Dialogs },
  { title: 'Animated boxes', Component: Boxes },
];
