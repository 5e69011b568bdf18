import { useRef } from 'react';
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { FieldArea } from '@/ui/inputs/FieldArea';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = TextInputProps & { title: string; unit?: string; disabled?: boolean; wholeNumber?: boolean };

/** A row with a text field at the right. A press anywhere on the row gives the field the focus. */
export const InputRow = ({ title, unit, disabled = false, ...field }: Props) => {
  const input = useRef<TextInput>(null);
  return (
    <FieldArea disabled={disabled} field={input} style={disabled && styles.disabled}>
      <ListItem size={ListItem.Size.Settings}>
        <View style={styles.row}>
          <ListTitle>{title}</ListTitle>
          <StyledTextInput
            accessibilityLabel={title}
            editable={!disabled}
            ref={input}
            selectTextOnFocus={!disabled}
            style={styles.input}
            {...field}
          />
          {!!unit && <AnimatedLabel style={styles.unit}>{unit}</AnimatedLabel>}
        </View>
      </ListItem>
    </FieldArea>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
  row: { flexDirection: 'row', alignItems: 'center' },
  input: {
    flex: 1,
    minWidth: 64,
    height: ListItem.Height.Settings,
    padding: 0,
    marginLeft: 12,
    fontSize: 17,
    textAlign: 'right',
    color: dark,
  },
  unit: { marginLeft: 6, fontSize: 15, color: gray3 },
});
