import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { RepeatOption, RepeatOptionsRecord } from '@/feature/schedule/calendar/types';
import { OptionRow } from '@/ui/list/OptionRow';
import { ChoiceRow } from '@/ui/pickers/ChoiceRow';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';
import { MultipleOptionsModal } from '@/ui/pickers/repeat/MultipleOptionsModal';
import { type RepeatDescriptor, RepeatOptions } from '@/ui/pickers/repeat/RepeatOptions';
import { column } from '@/ui/screen/screenSize';

type Props = {
  repeatOptions: RepeatOptionsRecord;
  saveRepeatOptions: (options: RepeatOptionsRecord) => void;
  disabled?: boolean;
};

const { gray2, white } = colorTable.colors;

/** Returns the options for another kind of repeat, with their default values. */
const changeKind = (repeat: number): RepeatOptionsRecord => {
  const kind = RepeatOptions.repeat.data.find(({ id }) => id === repeat);
  return { ...defaultDatePicker.options, repeat, displayOptions: ['repeat', ...(kind?.rel ?? [])] };
};

/** The rows in which the user sets how a planned item repeats. */
export const DatePickerRepeat = ({ repeatOptions, saveRepeatOptions, disabled = false }: Props) => {
  const [isChoosingDays, setChoosingDays] = useState(false);
  const { repeatOn } = RepeatOptions;

  const save = (key: RepeatOption, value: number | number[]) =>
    saveRepeatOptions(key === 'repeat' ? changeKind(Number(value)) : { ...repeatOptions, [key]: value });

  const drawDays = () => (
    <OptionRow
      color={gray2}
      disabled={disabled}
      onPress={() => setChoosingDays(true)}
      title={repeatOn.title}
      value={
        repeatOn.data
          .filter(({ id }) => repeatOptions.repeatOn.includes(id))
          .map(({ shortTitle }) => shortTitle)
          .join(', ') || 'Select days'
      }
    />
  );

  const drawChoice = ({ ownKey, title, data, dependentFrom }: RepeatDescriptor) => {
    const choices = dependentFrom ? data[Number(repeatOptions[dependentFrom])] : data;
    return (
      <ChoiceRow
        choices={choices.map((choice) => ({ value: choice.id, label: choice.title }))}
        disabled={disabled}
        lineHeight={ownKey === 'repeat' ? 2 : undefined}
        onChange={(id) => save(ownKey, id)}
        title={title}
        value={Number(repeatOptions[ownKey])}
      />
    );
  };

  const rows: RepeatDescriptor[] = Object.values(RepeatOptions).filter(({ ownKey }) =>
    repeatOptions.displayOptions.includes(ownKey),
  );
  return (
    <View style={styles.block}>
      {rows.map((row) => (
        <Fragment key={row.ownKey}>{row.multiple ? drawDays() : drawChoice(row)}</Fragment>
      ))}
      <MultipleOptionsModal
        data={repeatOn.data}
        onCancel={() => setChoosingDays(false)}
        onSave={(key, days) => {
          save(key, days);
          setChoosingDays(false);
        }}
        optionKey={repeatOn.ownKey}
        selectedData={repeatOptions.repeatOn}
        show={isChoosingDays}
        title={repeatOn.title}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  block: { ...column, paddingHorizontal: 10, backgroundColor: white },
});
