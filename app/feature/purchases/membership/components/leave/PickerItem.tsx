/*
 * Draws a row with a label and the current choice, and opens an action sheet with the values when
 * pressed. The choice lives with the caller: a pick calls onChoose, and the row changes only when
 * the caller passes the new value back as chosen. Values can be of any type, since nameOf supplies
 * the text for both the sheet and the row.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props<Value> = {
  label: string;
  /** Shown until a value is chosen. */
  prompt: string;
  values: readonly Value[];
  /**
   * Only undefined means that nothing is chosen, so 0 or false counts as a choice and gets its
   * text from nameOf.
   */
  chosen?: Value;
  nameOf: (value: Value) => string;
  onChoose: (value: Value) => void;
  /**
   * Adds the required mark to the label, but doesn't check that a value is chosen.
   */
  isRequired?: boolean;
  testID: string;
};

/** Lets the member choose one of a few values. */
export const PickerItem = <Value,>({
  label,
  prompt,
  values,
  chosen,
  nameOf,
  onChoose,
  isRequired = false,
  testID,
}: Props<Value>) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  const options = values.map((value) => ({ option: nameOf(value), action: () => onChoose(value) }));
  const name = chosen === undefined ? prompt : nameOf(chosen);
  // Cancel comes last and has no action, so it leaves the choice as it is. useActionSheet is a
  // hook, so this line must run on each render and not inside the press handler.
  const open = buildActionSheet([...options, { option: strings.moreMenu.cancel }], useActionSheet(), label, name);
  return (
    <View>
      <Touchable accessibilityLabel={`${label}, ${name}`} onPress={open} style={styles.row} testID={getTestID(testID)}>
        <View style={styles.texts}>
          <AnimatedLabel style={styles.label}>
            {label}
            {isRequired && <AnimatedLabel style={styles.required}>{strings.membership.cancel.required}</AnimatedLabel>}
          </AnimatedLabel>
          <AnimatedLabel style={[styles.text, chosen === undefined && { color: linkColor }]}>{name}</AnimatedLabel>
        </View>
        <ListRightArrow />
      </Touchable>
      <ListDivider />
    </View>
  );
};

const { dark, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  texts: { flex: 1 },
  label: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: dark },
  required: { color: inputError },
  text: { fontSize: 16, lineHeight: 22, color: dark },
});
