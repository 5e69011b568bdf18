import { StyleSheet, View } from 'react-native';
import { getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { isAvailable } from '@/feature/schedule/appointments/availability';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import type { Timeslot } from '@/feature/schedule/appointments/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTitle } from '@/ui/list/ListTitle';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.appointmentStrings.editor;

type Props = {
  times: Timeslot[];
  /** The selected start in local time. */
  chosen: string;
  onChange: (start: string) => void;
};

/**
 * The possible start times of the day. Times that conflict with the trainer's personal calendar are struck out, but can still
 * be selected.
 */
export const FreeTimes = ({ times, chosen, onChange }: Props) => {
  const slots = times.map((slot) => ({ start: formatDateToLocal(slot.timeslot), isBusy: !isAvailable(slot) }));
  if (!slots.length) return null;
  const isChosenBusy = slots.some(({ start, isBusy }) => isBusy && start === chosen);
  return (
    <View style={styles.block}>
      <ListDivider />
      <View style={styles.title}>
        <ListTitle labelStyle={styles.titleText}>{texts.freeTimes}</ListTitle>
      </View>
      <ScrollView horizontal contentContainerStyle={styles.times} showsHorizontalScrollIndicator={false}>
        {slots.map(({ start, isBusy }) => {
          const time = getFormatTimeOnly(start);
          const isChosen = start === chosen;
          return (
            <Touchable
              accessibilityLabel={isBusy ? texts.busyTime(time) : time}
              aria-selected={isChosen}
              key={start}
              onPress={() => onChange(start)}
              style={[styles.time, isBusy && styles.busy, isChosen && styles.chosen]}
            >
              <AnimatedLabel style={[styles.text, isBusy && styles.busyText, isChosen && styles.chosenText]}>
                {time}
              </AnimatedLabel>
            </Touchable>
          );
        })}
      </ScrollView>
      {isChosenBusy && <AnimatedLabel style={styles.note}>{texts.busy}</AnimatedLabel>}
    </View>
  );
};

const { gray2, gray3, inputError, lightBlue, lightGray4, white } = colorTable.colors;

const styles = StyleSheet.create({
  block: { paddingBottom: 8 },
  title: { paddingTop: 12, paddingHorizontal: 16 },
  titleText: { color: gray3 },
  times: { gap: 8, paddingVertical: 10, paddingHorizontal: 16 },
  time: { paddingVertical: 8, paddingHorizontal: 12, borderWidth: 1, borderColor: lightBlue, borderRadius: 18 },
  busy: { borderColor: lightGray4, backgroundColor: lightGray4 },
  chosen: { borderColor: lightBlue, backgroundColor: lightBlue },
  text: { fontSize: 14, color: lightBlue },
  busyText: { color: gray2, textDecorationLine: 'line-through' },
  chosenText: { color: white },
  note: { paddingHorizontal: 16, paddingBottom: 4, fontSize: 13, color: inputError },
});
