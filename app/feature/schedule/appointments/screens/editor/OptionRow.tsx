import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTitle } from '@/ui/list/ListTitle';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import type { PickerChoice } from '@/ui/pickers/types';

type Props = { title: string; children: ReactNode };

/** One thing about the appointment: its name, and what it is or how it is chosen. */
export const OptionRow = ({ title, children }: Props) => (
  <>
    <ListDivider />
    <View style={styles.row}>
      <ListTitle labelStyle={styles.title}>{title}</ListTitle>
      <View style={styles.control}>{children}</View>
    </View>
  </>
);

type ValueProps = {
  title: string;
  value?: string;
  /** Opens what it is chosen with. Without it the value stands as it is. */
  onPress?: () => void;
  testID?: string;
};

export const OptionValue = ({ title, value = '', onPress, testID }: ValueProps) => (
  <LinkButton
    accessibilityLabel={`${title}: ${value}`}
    disabled={!onPress}
    hitSlop={8}
    linkColors={colors}
    onPress={onPress}
    testID={testID}
    text={value}
    textStyle={styles.value}
  />
);

type ChoiceProps = {
  title: string;
  value: number;
  choices: PickerChoice<number>[];
  onChange?: (value: number) => void;
};

/** What is picked from a short list. */
export const ChoiceRow = ({ title, value, choices, onChange }: ChoiceProps) => {
  const text = choices.find((one) => one.value === value)?.label;
  return (
    <OptionRow title={title}>
      <PickerListWithHooks
        data={choices}
        defaultValue={value}
        disabled={!onChange}
        name={title}
        onSave={onChange}
        touchable={false}
      >
        <LinkButton
          accessibilityLabel={`${title}: ${text}`}
          disabled={!onChange}
          hitSlop={8}
          linkColors={colors}
          text={text}
          textStyle={styles.value}
        />
      </PickerListWithHooks>
    </OptionRow>
  );
};

const { gray2, gray3, lightBlue } = colorTable.colors;
const colors = { textColor: lightBlue, disabledColor: gray2 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 45 },
  title: { color: gray3 },
  control: { flex: 1, alignItems: 'flex-end' },
  value: { paddingLeft: 14, fontSize: 14 },
});
