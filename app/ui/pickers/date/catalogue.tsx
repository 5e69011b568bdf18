import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dayjs } from '@/common/dates/dayjs';
import { DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { StyledButton } from '@/ui/buttons/StyledButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { DatePicker } from '@/ui/pickers/date/DatePicker';
import { picker } from '@/ui/pickers/date/picker';

const Modes = () => {
  const [value, setValue] = useState<Date | string>(() => new Date());
  return (
    <View style={styles.column}>
      {Object.entries(DateTimePickerMode).map(([name, mode]) => (
        <StyledButton
          key={mode}
          onPress={() => picker(value, setValue, { mode, saveButtonText: 'Save', cancelButtonText: 'Cancel' })}
          text={`${name}: ${dayjs(value).format('D MMMM YYYY, HH:mm')}`}
        />
      ))}
      <DatePicker />
    </View>
  );
};

const styles = StyleSheet.create({ column: { gap: 12, padding: 16 } });

export const entries: CatalogueEntry[] = [{ title: "The phone's date picker", Component: Modes }];
