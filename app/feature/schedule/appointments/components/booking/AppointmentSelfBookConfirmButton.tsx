import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ButtonStyles } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { Cp, Sp } from '@/ui/text/Typography';

const { book, reschedule } = strings.appointmentStrings.bookNextAppointment;

type Props = {
  /** True if the client has no credits left. */
  isWithoutCredit?: boolean;
  hasFreeTimes: boolean;
  isRescheduling: boolean;
  /** The text that says until when the appointment can be cancelled. */
  cancelPolicy: string;
  disabled: boolean;
  onPress: () => void;
  /** More notes to read before the booking. */
  children?: ReactNode;
};

/** The button that books the selected time. If the client has no credits, shows a text instead. */
export const AppointmentSelfBookConfirmButton = (props: Props) => {
  const { isWithoutCredit, hasFreeTimes, isRescheduling, cancelPolicy, disabled, onPress, children } = props;
  if (isWithoutCredit) {
    return (
      <View style={styles.block}>
        <Sp style={styles.text}>{strings.nullScreen.appointmentCredit.description}</Sp>
      </View>
    );
  }
  if (!hasFreeTimes) return null;
  return (
    <View style={styles.block}>
      <FilledButton disabled={disabled} onPress={onPress} size={ButtonStyles.Sizes.ExtraLarge}>
        {isRescheduling ? reschedule : book}
      </FilledButton>
      <Cp style={styles.text}>{cancelPolicy}</Cp>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: 12, padding: 16 },
  text: { textAlign: 'center', color: colorTable.colors.gray3 },
});
