import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { classic, type Generation } from '@/feature/schedule/classes/generations';
import { getBookingStep } from '@/feature/schedule/classes/rules';
import type { ClubClass } from '@/feature/schedule/classes/types';
import { alert } from '@/platform/alert/alert';
import { LinkText } from '@/ui/buttons/LinkText';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { Cp } from '@/ui/text/Typography';

const texts = strings.findAClassReimagineTexts.classDetails;

type Props = { item: ClubClass; generation: Generation };

/**
 * The button for the member's next action, or a message if there is none. The button to leave a waitlist is a separate
 * component.
 */
export const ClassDetailsButton = ({ item, generation }: Props) => {
  const dispatch = useDispatch();
  const { actions, routes } = generation;
  const isClassic = generation === classic;
  const { externalID, externalApplicationID, bookedClassID } = item;
  const { step, message } = getBookingStep(item);

  const cancel = () => {
    if (!bookedClassID) return;
    const { title, no, yes } = strings.appt.cancelAlert;
    alert.show({
      title,
      buttons: [
        { text: no, style: 'cancel' },
        { text: yes, style: 'destructive', onPress: () => dispatch(actions.cancelClassAction(bookedClassID)) },
      ],
    });
  };
  const controls = {
    book: [texts.buttonText, () => dispatch(actions.bookClassAction(externalID, externalApplicationID))],
    joinWaitlist: [texts.joinWaitlistButton, () => dispatch(actions.joinWaitlist(externalID, externalApplicationID))],
    cancel: [texts.cancelBooking, cancel],
  } as const;
  const control = step && step !== 'leaveWaitlist' ? controls[step] : undefined;
  const Button = isClassic ? StyledButton : XolStyledButton;
  const text = [styles.text, !isClassic && styles.light];
  const showTerms = () => dispatch(navigateTo(routes.terms, { selectedEvent: item }));
  return (
    <View style={styles.area}>
      {!!message && <Cp style={text}>{message}</Cp>}
      {step === 'book' && !!item.termsAndConditions && (
        <Cp style={text}>
          {strings.findAClassTexts.classDetails.termsAndConditionsPart1}
          <LinkText
            onPress={showTerms}
            style={[styles.link, !isClassic && styles.lightLink]}
            text={texts.termsAndConditions}
          />
          {texts.termsAndConditionsPart2}
        </Cp>
      )}
      {control && <Button buttonStyle={styles.button} onPress={control[1]} text={control[0]} />}
    </View>
  );
};

const styles = StyleSheet.create({
  area: { gap: 12 },
  text: { textAlign: 'center', color: colorTable.colors.grayText },
  light: { color: colors.neutral[200] },
  link: { fontSize: 13 },
  lightLink: { color: colors.white, textDecorationLine: 'underline' },
  button: { width: '100%' },
});
