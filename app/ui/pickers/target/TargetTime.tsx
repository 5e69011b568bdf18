import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getHours, getMinutesRemain, getSeconds } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { PickerTitle, TargetField } from '@/ui/pickers/target/TargetField';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const fields = [
  { label: 'Hours', read: getHours, seconds: 3600 },
  { label: 'Minutes', read: getMinutesRemain, seconds: 60 },
  { label: 'Seconds', read: getSeconds, seconds: 1 },
];

type Props = {
  /** In seconds. */
  time?: number;
  update: (time: number) => void;
};

/**
 * Three fields for a time. 90 seconds become 1 minute and 30 seconds as soon as they are typed. A character that isn't a digit
 * clears its field.
 */
export const TargetTime = ({ time, update }: Props) => {
  const [emptied, setEmptied] = useState<string>();
  // A field that the user has cleared counts as 0, but stays empty. If it showed the 0, the next digit would be typed behind
  // it.
  const parts = fields.map(({ label, read }) => (label === emptied ? 0 : read(time)));

  const change = (typed: string, index: number) => {
    const isAccepted = /^\d*$/.test(typed);
    setEmptied(isAccepted ? undefined : fields[index].label);
    if (!isAccepted) return;
    update(fields.reduce((sum, { seconds }, i) => sum + seconds * (i === index ? Number(typed) : parts[i]), 0));
  };

  return (
    <>
      <PickerTitle>{strings.cardio.time}</PickerTitle>
      <View style={styles.fields}>
        {fields.map(({ label }, index) => (
          <Fragment key={label}>
            {index > 0 && <AnimatedLabel style={styles.divider}>:</AnimatedLabel>}
            <TargetField
              autoFocus={!index}
              label={label}
              maxLength={2}
              onChangeText={(typed) => change(typed, index)}
              value={parts[index] ? String(parts[index]) : ''}
              width={84}
            />
          </Fragment>
        ))}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  divider: { color: colorTable.colors.white, fontSize: 28, fontWeight: 'bold', lineHeight: 64 },
});
