import { useEffect, useState } from 'react';
import { dayjs } from '@/common/dates/dayjs';
import { formatDateForPicker } from '@/common/dates/timeHelpers';
import { DateTimePicker } from '@/platform/dateTimePicker/DateTimePicker';
import { DateTimePickerDisplay, DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { system } from '@/platform/system/system';
import { type DatePickerConfig, type DatePickerRequest, datePickerChannel } from '@/ui/pickers/date/picker';
import { PickerWrapper } from '@/ui/pickers/PickerWrapper';
import { useLayer } from '@/ui/screen/windows';

const defaultConfig: DatePickerConfig = {
  mode: DateTimePickerMode.DateTime,
  display: DateTimePickerDisplay.Default,
  saveButtonText: 'save',
  cancelButtonText: 'cancel',
};

/** Shows the platform's date picker when any code calls `picker`. Mount it once, above all screens. */
export const DatePicker = () => {
  const [request, setRequest] = useState<DatePickerRequest & { id: number }>();
  const [visible, setVisible] = useState(false);

  useEffect(
    () =>
      datePickerChannel.listen((message) => {
        setVisible(message.open);
        if (message.open) setRequest((last) => ({ ...message.data, id: (last?.id ?? 0) + 1 }));
      }),
    [],
  );

  const hide = () => setVisible(false);
  // Android's picker is a window of the system, which would cover the screen that a notification opens.
  useLayer(hide);
  if (!request) return null;
  const { id, value, onSave, config = defaultConfig } = request;
  const { mode = DateTimePickerMode.DateTime, display, saveButtonText, cancelButtonText } = config;
  const save = (date: Date | string) => {
    hide();
    onSave?.(date);
  };
  const props = { value: dayjs(value).toDate(), mode, display, onDismiss: hide };
  // A new `key` mounts a new picker for each request. Otherwise it would keep the state of the last one.
  if (!system.isIOS) return visible && <DateTimePicker {...props} key={id} onChange={save} />;
  const keep = (date: Date) => setRequest({ ...request, value: formatDateForPicker(date, mode) });
  return (
    <PickerWrapper
      cancelButtonText={cancelButtonText}
      onCancel={hide}
      onSave={() => save(value)}
      saveButtonText={saveButtonText}
      visible={visible}
    >
      <DateTimePicker {...props} key={id} onChange={keep} />
    </PickerWrapper>
  );
};
