/*
 * Shows the form for one type of health data and saves what the user enters. The route's `type`
 * decides between two times for a night and number fields with a date. Inputs go through `hold`
 * into the form of `useForm`, and the rows read their values back from there. Saving turns that
 * form into an entry, which is either refused, skipped or dispatched.
 */
import { useMemo, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useOpenedDay } from '@/common/today/useOpenedDay';
import { HEALTH_DATA_UNIT } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { RowWithInput } from '@/feature/progress/bodyStats/components/RowWithInput';
import { useInputOrder } from '@/feature/progress/bodyStats/useInputOrder';
import { addManualHealthData } from '@/feature/progress/healthSync/actions';
import { OptionRow } from '@/feature/progress/healthSync/components/entry/OptionRow';
import { TimeRow } from '@/feature/progress/healthSync/components/entry/TimeRow';
import { ADD_DESCRIPTION, TITLE } from '@/feature/progress/healthSync/kinds';
import {
  createHealthForm,
  isValidNight,
  isValidReading,
  toHealthEntry,
} from '@/feature/progress/healthSync/manualEntry';
import { HEALTH_DATA_TYPE } from '@/feature/progress/healthSync/types';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { unableToSaveAlert } from '@/ui/dialogs/alertDialogs';
import { useForm } from '@/ui/form/useForm';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const { bedTime, date: dateTitle, diastolic, systolic, wakeUpTime } = strings.graphView;

/**
 * The names have to be fields of the form, because the rows read `form[name]` and write `{ [name]:
 * text }`. `as const` keeps them as exact names for the type check. Sleep is missing here, because
 * its rows take times.
 */
const readings = {
  restingHeartRate: [{ name: 'restingHeartRate', title: TITLE.restingHeartRate }],
  bloodPressure: [
    { name: 'systolic', title: systolic },
    { name: 'diastolic', title: diastolic },
  ],
} as const;

/**
 * The form for a manual entry of a heart rate, a blood pressure or a night. A new entry for the same day replaces the old one.
 */
export function AddHealthData({ route: { params } }: ScreenProps<'AddHealthData'>) {
  const { type, addFrom, selectedDate } = params;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  // The function runs only at the first render, so later renders keep the day with which the form
  // was opened.
  const [opened] = useState(() => createHealthForm(selectedDate).date);
  const day = useOpenedDay(opened);
  // Without the memo, `useForm` would get a new start object at each render. Now it gets one only
  // when the day changes.
  const start = useMemo(() => createHealthForm(day), [day]);
  // The key contains the user and the type, for example `7_bloodPressure`, so that inputs for one
  // client or type don't appear in the form of another.
  const { held: form, hold, isSaving, press, leave } = useForm('healthData', `${userID}_${type}`, start);
  const [isPicking, setPicking] = useState(false);
  // The check for sleep has to come first, because `readings` has no entry for it. The empty list
  // then gives no number rows.
  const fields = type === HEALTH_DATA_TYPE.sleep ? [] : readings[type];
  // The order of the names is the order of the inputs: for blood pressure, first systolic, then
  // diastolic.
  const inputOf = useInputOrder(fields.map(({ name }) => name));

  const save = () => {
    Keyboard.dismiss();
    const entry = toHealthEntry(type, form, addFrom);
    // Compare with undefined exactly. Undefined means that the input can't be saved, so the form
    // stays open with an alert. Another falsy result, such as null, means that there is nothing to
    // save.
    if (entry === undefined) return unableToSaveAlert();
    // With an entry, the save is dispatched; without one, the screen just closes. The dispatch is
    // passed as a function, so that `press` decides when it runs.
    press(() => dispatch(entry ? addManualHealthData(entry) : navigateBack()));
  };
  // The keyboard belongs to the form, which is hidden while the calendar is open. So close it
  // first.
  const pickDate = () => {
    Keyboard.dismiss();
    setPicking(true);
  };

  // The calendar stands beside `Hideable` and not inside it, or it would be hidden together with
  // the form. For sleep, only the wake-up row can be marked as invalid, because the two times are
  // checked as a pair and one mark is enough. A night has no row for the date, so its day comes
  // from the form's start values.
  return (
    <>
      <Hideable isHidden={isPicking} style={styles.screen}>
        <Header
          {...buildHeaderProps({
            headerTitle: TITLE[type],
            headerLeft: <CloseButton onPress={leave} />,
            headerRight: <PrimaryText disabled={isSaving} onPress={save} text={strings.navbar.save} />,
          })}
        />
        <KeyboardAvoidingContainer>
          <ScrollView>
            <ListSection subtext={ADD_DESCRIPTION[type]} />
            <View style={styles.form}>
              {type === HEALTH_DATA_TYPE.sleep ? (
                <>
                  <TimeRow onChange={(time) => hold({ bedTime: time })} time={form.bedTime} title={bedTime} valid />
                  <TimeRow
                    onChange={(time) => hold({ wakeUpTime: time })}
                    time={form.wakeUpTime}
                    title={wakeUpTime}
                    valid={isValidNight(form)}
                  />
                </>
              ) : (
                <OptionRow title={dateTitle}>
                  <LinkButton
                    accessibilityLabel={`${dateTitle}: ${getFormattedDateOnly(form.date)}`}
                    onPress={pickDate}
                    text={getFormattedDateOnly(form.date)}
                    textStyle={styles.link}
                  />
                </OptionRow>
              )}
              {fields.map(({ name, title }) => (
                <RowWithInput
                  key={name}
                  {...inputOf(name)}
                  onChangeText={(text) => hold({ [name]: text })}
                  testID={TEST_ID.HEALTH_DATA.INPUT}
                  title={title}
                  unit={HEALTH_DATA_UNIT[type]}
                  valid={isValidReading(form[name])}
                  value={form[name]}
                />
              ))}
            </View>
          </ScrollView>
          <FullScreenLoader inProgress={isSaving} />
        </KeyboardAvoidingContainer>
        <HideTalkingHead />
      </Hideable>
      <CalendarPicker
        dates={[form.date]}
        markedDates={[getCurrentDate()]}
        mode={DATE_PICKER_MODE.select}
        onDatesPicked={([chosen]) => hold({ date: chosen })}
        onRequestClose={() => setPicking(false)}
        visible={isPicking}
      />
    </>
  );
}

/**
 * In `form`, `column` is spread first, so the padding and gap after it win over values of the same
 * name.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  form: { ...column, paddingHorizontal: 16, gap: 4 },
  link: { fontSize: 16 },
});
