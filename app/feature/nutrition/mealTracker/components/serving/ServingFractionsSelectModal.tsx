/*
 * Shows the rows of one part of the number on a card above the dimmed screen. It holds no state:
 * the parent supplies the rows and decides with `visible` if the list is shown. A press on a row
 * reports its value, and the cancel button and the back button of Android both call `onCancel`.
 */
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { ServingRow } from '@/feature/nutrition/mealTracker/components/serving/servingSelection';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { FlatList } from '@/ui/screen/FlatList';
import { Modal } from '@/ui/screen/Modal';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SHEET_ITEM_HEIGHT } from '@/ui/sheets/base/SheetItem';
import { useIsDark } from '@/ui/sheets/base/useIsDark';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  /**
   * The labels must be unique, because they serve as keys of the list.
   */
  data: readonly ServingRow[];
  visible: boolean;
  /** Shows larger text, because fractions are hard to read. */
  fraction?: boolean;
  /**
   * Gets the number behind the label, such as 0 for the row "-". The list doesn't close by itself,
   * so the parent must hide it here and in `onCancel`.
   */
  onChange: (value: number) => void;
  onCancel: () => void;
};

const { CANCEL_BUTTON, ITEM, TITLE } = TEST_ID.SERVING_FRACTIONS_SELECT_MODAL;

/** A list to select one part of the number: the whole number or the fraction. */
export const ServingFractionsSelectModal = ({ title, data, visible, fraction = false, onChange, onCancel }: Props) => {
  // Text and card swap the same two colors, so they contrast in both modes.
  const isDark = useIsDark();
  const color = isDark ? white : dark;
  // `transparent` lets the screen below shine through the backdrop. In the list, `getItemLayout`
  // computes positions without measuring: row 10 starts at 10 times `SHEET_ITEM_HEIGHT`. This
  // holds only as long as each row has exactly that height.
  return (
    <Modal animationType="fade" onRequestClose={onCancel} transparent visible={visible}>
      <SafeAreaView style={styles.backdrop}>
        <View style={[styles.card, { backgroundColor: isDark ? dark : white }]}>
          <View style={styles.header}>
            <View style={styles.cancel}>
              <LinkButton
                onPress={onCancel}
                testID={CANCEL_BUTTON}
                text={strings.dialogs.cancel}
                textStyle={styles.cancelText}
              />
            </View>
            <AnimatedLabel numberOfLines={1} style={[styles.title, { color }]} testID={TITLE}>
              {title}
            </AnimatedLabel>
          </View>
          <SheetDivider />
          <FlatList
            data={data}
            getItemLayout={(_, index) => ({ length: SHEET_ITEM_HEIGHT, offset: index * SHEET_ITEM_HEIGHT, index })}
            keyExtractor={({ label }) => label}
            renderItem={({ item: { label, value } }) => (
              <Touchable onPress={() => onChange(value)} style={styles.row} testID={getTestID(ITEM, label)}>
                <AnimatedLabel style={[styles.label, fraction && styles.fraction, { color }]}>{label}</AnimatedLabel>
                <View style={styles.divider}>
                  <SheetDivider offset={16} />
                </View>
              </Touchable>
            )}
          />
        </View>
      </SafeAreaView>
    </Modal>
  );
};

const { dark, modalBackground, white } = colorTable.colors;

/**
 * The cancel button is positioned absolutely, so it doesn't push the title out of the center, and
 * the limit of 55% keeps a long title away from it. The divider is absolute too and adds nothing
 * to the fixed height of a row.
 */
const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: modalBackground },
  card: { flex: 1, margin: 16, borderRadius: 14, overflow: 'hidden' },
  header: { height: 60, alignItems: 'center', justifyContent: 'center' },
  cancel: { position: 'absolute', left: 16, top: 0, bottom: 0, justifyContent: 'center' },
  cancelText: { fontSize: 17 },
  title: { maxWidth: '55%', fontSize: 17, fontWeight: '500' },
  row: { height: SHEET_ITEM_HEIGHT, justifyContent: 'center', paddingHorizontal: 16 },
  label: { fontSize: 17 },
  fraction: { fontSize: 21 },
  divider: { position: 'absolute', right: 0, bottom: 0, left: 0 },
});
