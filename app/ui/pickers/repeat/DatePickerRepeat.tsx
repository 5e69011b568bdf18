import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { RepeatOption, RepeatOptionsRecord } from '@/feature/schedule/calendar/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTitle } from '@/ui/list/ListTitle';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';
import { MultipleOptionsModal } from '@/ui/pickers/repeat/MultipleOptionsModal';
import { type RepeatDescriptor, RepeatOptions } from '@/ui/pickers/repeat/RepeatOptions';
import { column } from '@/ui/screen/screenSize';

type Props = {
  repeatOptions: RepeatOptionsRecord;
  saveRepeatOptions: (options: RepeatOptionsRecord) => void;
  disabled?: boolean;
};

const { gray2, gray3, grayPressedColor, lightBlue } = colorTable.colors;

/** Another kind of repeat brings its own options, all of them at their defaults. */
const changeKind = (repeat: number): RepeatOptionsRecord => {
  const kind = RepeatOptions.repeat.data.find(({ id }) => id === repeat);
  return { ...defaultDatePicker.options, repeat, displayOptions: ['repeat', ...(kind?.rel ?? [])] };
};

/** The rows that say how often what is planned comes again. */
export const DatePickerRepeat = ({ repeatOptions, saveRepeatOptions, disabled = false }: Props) => {
  const [isChoosingDays, setChoosingDays] = useState(false);
  const { repeatOn } = RepeatOptions;

  const save = (key: RepeatOption, value: number | number[]) =>
    saveRepeatOptions(key === 'repeat' ? changeKind(Number(value)) : { ...repeatOptions, [key]: value });

  const drawDays = () => (
    <LinkButton
      disabled={disabled}
      linkColors={{ textColor: gray2, pressedColor: grayPressedColor, disabledColor: gray2 }}
      onPress={() => setChoosingDays(true)}
      text={
        repeatOn.data
          .filter(({ id }) => repeatOptions.repeatOn.includes(id))
          .map(({ shortTitle }) => shortTitle)
          .join(', ') || 'Select days'
      }
      textStyle={styles.value}
    />
  );

  const drawChoice = ({ ownKey, title, data, dependentFrom }: RepeatDescriptor) => {
    const choices = dependentFrom ? data[Number(repeatOptions[dependentFrom])] : data;
    const value = Number(repeatOptions[ownKey]);
    return (
      <PickerListWithHooks
        data={choices.map((choice) => ({ value: choice.id, label: choice.title }))}
        defaultValue={value}
        disabled={disabled}
        name={title}
        onSave={(id) => save(ownKey, id)}
        touchable={false}
      >
        <LinkButton
          disabled={disabled}
          linkColors={{ textColor: lightBlue, disabledColor: gray2 }}
          text={choices.find(({ id }) => id === value)?.title}
          textStyle={styles.value}
        />
      </PickerListWithHooks>
    );
  };

  const rows: RepeatDescriptor[] = Object.values(RepeatOptions).filter(({ ownKey }) =>
    repeatOptions.displayOptions.includes(ownKey),
  );
  return (
    <View style={styles.block}>
      {rows.map((row, index) => (
        <Fragment key={row.ownKey}>
          <ListDivider lineHeight={index ? undefined : 2} />
          <View style={styles.row}>
            <ListTitle labelStyle={styles.title}>{row.title}</ListTitle>
            <View style={styles.control}>{row.multiple ? drawDays() : drawChoice(row)}</View>
          </View>
        </Fragment>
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
  block: { ...column, paddingHorizontal: 10, backgroundColor: colorTable.colors.white },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 45 },
  title: { color: gray3 },
  control: { flex: 1, alignItems: 'flex-end' },
  value: { paddingLeft: 14, fontSize: 14 },
});
