import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ButtonStyles } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { FilledButton } from '@/ui/buttons/reimagine/filled/FilledButton';
import { Cp, Sp } from '@/ui/text/Typography';

const { book, reschedule } = strings.appointmentStrings.bookNextAppointment;
const { noCancelPolicy, selfCancelPolicy } = strings.appointmentSelfBooking;

type Props = {
  /** The client has nothing left to pay with. */
  isWithoutCredit: boolean;
  hasFreeTimes: boolean;
  isRescheduling: boolean;
  selfCancelHours?: number;
  disabled: boolean;
  onPress: () => void;
};

/** Books the chosen time, or says what is missing for it. */
export const AppointmentSelfBookConfirmButton = (props: Props) => {
  const { isWithoutCredit, hasFreeTimes, isRescheduling, selfCancelHours, disabled, onPress } = props;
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
      <Cp style={styles.text}>
        {typeof selfCancelHours === 'number' ? selfCancelPolicy(selfCancelHours) : noCancelPolicy}
      </Cp>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: 12, padding: 16 },
  text: { textAlign: 'center', color: colorTable.colors.gray3 },
});
