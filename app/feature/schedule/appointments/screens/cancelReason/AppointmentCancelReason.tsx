/*
 * Renders a form with one radio row for each cancellation reason, plus a free-text note that is
 * shown only while the "other" reason is chosen. Rows and note write into a single record held by
 * the editor hook, and the two header buttons call that hook's leave and save. Saving dispatches
 * the text of the reason, and leaving goes back and refreshes the calendar.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { submitCancelationReason } from '@/feature/schedule/appointments/actions';
import { getCancelationReason } from '@/feature/schedule/appointments/rules';
import { AppointmentCancelReasonType } from '@/feature/schedule/appointments/types';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.appointmentStrings.appointmentCancelReason;
const { OTHER_REASON, REASON_ITEM } = TEST_ID.APPOINTMENT_CANCEL_REASON;

const { other } = AppointmentCancelReasonType;
/**
 * The rows follow the order in which the reasons are declared. The values have to be plain
 * strings: a numeric enum would also return its member names here, and each would become an extra
 * row.
 */
const reasons = Object.values(AppointmentCancelReasonType);
type Answer = { reason: AppointmentCancelReasonType; reasonDetails: string };
/**
 * The form opens with "other" selected and an empty note, so submitting is disabled until the
 * trainer types something or picks a different reason.
 */
const noAnswer: Answer = { reason: other, reasonDetails: '' };

/**
 * Enforced by the text input alone; saving does not check the length again.
 */
const MAX_LENGTH = 255;

/** Asks the trainer why an appointment in another booking system was cancelled. */
export const AppointmentCancelReason = () => {
  const dispatch = useDispatch();
  const { values, change, save, leave } = useEditor({
    name: 'appointmentCancelReason',
    record: noAnswer,
    // The action receives the text of the reason, not its enum value. A note typed under "other"
    // stays in the record when the trainer switches to another reason, so it is replaced by an
    // empty string here to avoid sending details that do not belong to the chosen reason.
    onSave: ({ values: { reason, reasonDetails } }) =>
      dispatch(submitCancelationReason(getCancelationReason(reason), reason === other ? reasonDetails : '')),
    // Going back is dispatched first and the refresh follows at once, without waiting for the
    // screen to disappear.
    onLeave: () => {
      dispatch(navigateBack());
      dispatch(refreshCalendar());
    },
    // The editor's continuation is handed to the alert, so the answer given there decides whether
    // the screen closes.
    ask: (onLeave) => showDiscardAlert(onLeave, texts.discardTitle),
  });
  // Controls both the note's visibility and the check on the submit button. With "other", a note
  // of three spaces trims to nothing and keeps the button disabled; with another reason no note is
  // needed.
  const isOther = values.reason === other;
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <NavbarText onPress={leave} testID={TEST_ID.NAV_BAR.CANCEL} text={texts.header.cancel} />,
          headerRight: (
            <PrimaryText
              disabled={isOther && !values.reasonDetails.trim()}
              onPress={save}
              testID={TEST_ID.NAV_BAR.SAVE}
              text={texts.header.submit}
            />
          ),
          headerTitle: texts.header.title,
          headerTitleStyle: styles.title,
        })}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <ScrollView contentContainerStyle={column}>
            <ListSection title={texts.reasonLabel.toUpperCase()} />
            {reasons.map((reason) => (
              <Fragment key={reason}>
                <SelectableItem
                  accessibilityRole="radio"
                  onPress={() => change({ reason })}
                  selected={reason === values.reason}
                  testID={getTestID(REASON_ITEM, getCancelationReason(reason))}
                  text={getCancelationReason(reason)}
                />
                <ListDivider offset={reason === other ? 0 : 16} />
              </Fragment>
            ))}
            {isOther && (
              <>
                <ListSection title={texts.note.label.toUpperCase()} />
                <StyledTextInput
                  accessibilityLabel={texts.note.label}
                  maxFontSizeMultiplier={1}
                  maxLength={MAX_LENGTH}
                  multiline
                  onChangeText={(reasonDetails) => change({ reasonDetails })}
                  placeholder={texts.note.placeholder}
                  placeholderTextColor={colorTable.colors.gray7}
                  style={styles.note}
                  testID={OTHER_REASON}
                  value={values.reasonDetails}
                />
                <ListDivider />
              </>
            )}
            <AnimatedLabel style={styles.caption}>{texts.caption}</AnimatedLabel>
          </ScrollView>
        </KeyboardAvoidingContainer>
      </Card>
    </View>
  );
};

const { onBoardingText, white } = colorTable.colors;

/**
 * Built once when the module loads, so the colours must be read above it. The component can stand
 * higher up because it touches the styles only when it renders.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  title: { fontSize: 17 },
  note: { minHeight: 100, padding: 16, fontSize: 16, textAlignVertical: 'top' },
  caption: { padding: 16, fontSize: 15, color: onBoardingText },
});
