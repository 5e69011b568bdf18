import Picker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { View } from 'react-native';
import { system } from '@/platform/system/system';
import { DateTimePickerMode, type DateTimePickerProps } from './types';

export const DateTimePicker = ({ value, mode, display, onChange, onDismiss }: DateTimePickerProps) => {
  const [day, setDay] = useState<Date>();
  if (system.isIOS) {
    return (
      <View style={{ alignItems: 'center' }}>
        <Picker display="spinner" mode={mode} onValueChange={(_, date) => onChange(date)} value={value} />
      </View>
    );
  }
  // Android has separate dialogs for the day and the time. To choose both, show the dialog for the day first.
  const isDayNext = mode === DateTimePickerMode.DateTime && !day;
  const part = isDayNext || mode === DateTimePickerMode.Date ? 'date' : 'time';
  return (
    <Picker
      display={display}
      key={part}
      mode={part}
      onDismiss={onDismiss}
      onValueChange={(_, date) => (isDayNext ? setDay(date) : onChange(date))}
      value={day ?? value}
    />
  );
};
