import { StyleSheet } from 'react-native';
import {
  APIFormat,
  APITimeFormat,
  getFormatDateTime,
  getFormatTimeOnly,
  getFormattedDateOnly,
} from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import { OptionRow } from '@/feature/progress/healthSync/components/entry/OptionRow';
import { DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { system } from '@/platform/system/system';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { picker } from '@/ui/pickers/date/picker';

type Props = {
  title: string;
  /** In local time. */
  time: string;
  valid: boolean;
  onChange: (time: string) => void;
};

/** A row for a date and time. Android has separate pickers for the two. */
export const TimeRow = ({ title, time, valid, onChange }: Props) => {
  const choose = (mode: DateTimePickerMode) => {
    const save = (chosen: Date | string) => {
      const [day, clock] = {
        date: [chosen, time],
        time: [time, chosen],
        datetime: [chosen, chosen],
      }[mode];
      onChange(`${dayjs(day).format(APIFormat)} ${dayjs(clock).format(APITimeFormat)}`);
    };
    const { apply, cancel } = strings.dialogs;
    picker(time, save, { mode, saveButtonText: apply, cancelButtonText: cancel });
  };
  const link = (text: string, mode: DateTimePickerMode) => (
    <LinkButton
      accessibilityLabel={`${title}: ${text}`}
      hitSlop={8}
      onPress={() => choose(mode)}
      text={text}
      textStyle={styles.link}
    />
  );
  return (
    <OptionRow title={title} valid={valid}>
      {system.isAndroid ? (
        <>
          {link(`${getFormattedDateOnly(time)},`, DateTimePickerMode.Date)}
          {link(getFormatTimeOnly(time), DateTimePickerMode.Time)}
        </>
      ) : (
        link(getFormatDateTime(time), DateTimePickerMode.DateTime)
      )}
    </OptionRow>
  );
};

const styles = StyleSheet.create({ link: { fontSize: 16 } });
