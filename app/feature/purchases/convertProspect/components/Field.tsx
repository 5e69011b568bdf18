/*
 * Draws one question and reports a new answer through `onChange`; the current answer comes back as
 * `value`, so no copy is kept here. A textbox becomes a text input, and all other types become a
 * row that opens the date picker or a sheet with the choices. `FieldFrame` puts the title and the
 * error around either of them.
 */
import { Image, type KeyboardTypeOptions, StyleSheet } from 'react-native';
import { dayjs } from '@/common/dates/dayjs';
import { formateBirthDateAPI, formattedDate } from '@/common/dates/timeHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { FieldFrame } from '@/feature/purchases/convertProspect/components/FieldFrame';
import { isAdult } from '@/feature/purchases/convertProspect/questions';
import { type Choice, type DemographicField, FieldTypes } from '@/feature/purchases/convertProspect/types';
import { alert } from '@/platform/alert/alert';
import { DateTimePickerDisplay, DateTimePickerMode } from '@/platform/dateTimePicker/types';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { UnderlineTextInput } from '@/ui/inputs/search/UnderlineTextInput';
import { picker } from '@/ui/pickers/date/picker';
import { openPickerSheet } from '@/ui/sheets/picker/pickerSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.convertProspect;

type Props = {
  field: DemographicField;
  value: string;
  /** The options of a dropdown. */
  choices: Choice[];
  /**
   * Left out while there is nothing to report; any string, even an empty one, gives the input the
   * error border.
   */
  error?: string;
  onChange: (value: string) => void;
};

const keyboardOf = (code: string): KeyboardTypeOptions => {
  if (code === 'email') return 'email-address';
  // The comparison is case-sensitive: a code like `homeNumber` gets the phone pad, while `number`
  // alone gets the default keyboard.
  return code.endsWith('Number') ? 'phone-pad' : 'default';
};

/** Opens the date picker. If the guest is too young, shows an alert and keeps the old date. */
const pickDate = (value: string, onChange: Props['onChange']) =>
  picker(
    value || dayjs().format('YYYY-MM-DD'),
    (date) => {
      const day = formateBirthDateAPI(date);
      // `onChange` is called only for an accepted date. Otherwise the stored value stays
      // untouched, and the next opening starts from it again, or from today if it is empty.
      if (isAdult(day)) return onChange(day);
      alert.show({ title: texts.error, message: texts.birthdayError, buttons: [{ text: strings.dialogs.ok }] });
    },
    {
      mode: DateTimePickerMode.Date,
      display: DateTimePickerDisplay.Spinner,
      saveButtonText: texts.save,
      cancelButtonText: texts.cancel,
    },
  );

/** One question of the club, with the input for its answer. */
export const Field = ({ field, value, choices, error, onChange }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // `state` says whether an answer is required and has nothing to do with the state or province of
  // an address.
  const { fieldOptionCode: code, state, title = '', type } = field;
  // `styles.wrong` has to come last, because both designs set a `borderColor` that it replaces.
  const look = [allowTotalRedesign ? styles.line : styles.box, error !== undefined && styles.wrong];

  // Called as a plain function, not rendered as a component. As a component it would be a new type
  // in each render, so React would mount the input again and the guest would lose the focus while
  // typing.
  const drawInput = () => {
    const Input = allowTotalRedesign ? UnderlineTextInput : StyledTextInput;
    return (
      <Input
        accessibilityLabel={title}
        autoCapitalize={code === 'email' ? 'none' : undefined}
        keyboardType={keyboardOf(code)}
        onChangeText={onChange}
        style={[styles.input, look]}
        value={value}
      />
    );
  };
  const drawChoice = () => {
    const isDate = type === FieldTypes.datepicker;
    // A dropdown stores the value but shows the label: with the choice `{ value: 'CA', label:
    // 'California' }`, the answer `CA` appears as "California". A value that isn't among the
    // choices leaves the row blank, and so does an empty date.
    const chosen = isDate ? value && formattedDate(value) : choices.find((choice) => choice.value === value)?.label;
    // An empty answer is passed to the sheet as `undefined`, meaning that nothing is preselected.
    const open = () =>
      isDate
        ? pickDate(value, onChange)
        : openPickerSheet({ title, pickerData: choices, initialValue: value || undefined, onSave: onChange });
    return (
      <Touchable
        accessibilityLabel={chosen ? `${title}, ${chosen}` : title}
        accessibilityRole="button"
        onPress={open}
        style={[styles.choice, look]}
      >
        <AnimatedLabel style={styles.value}>{chosen}</AnimatedLabel>
        <Image
          source={isDate ? buttonIcons.calendar : buttonIcons.upArrow}
          style={[styles.icon, !isDate && styles.down]}
        />
      </Touchable>
    );
  };
  return (
    <FieldFrame error={error} isRequired={state === 'required'} title={title}>
      {type === FieldTypes.textbox ? drawInput() : drawChoice()}
    </FieldFrame>
  );
};

const { dark, gray3, gray17, inputError, white } = colorTable.colors;

/**
 * `down` turns the up arrow by 180 degrees, so a dropdown needs no image of its own. The calendar
 * icon isn't rotated.
 */
const styles = StyleSheet.create({
  input: { minHeight: 48, fontSize: 16, color: dark },
  choice: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  box: { paddingHorizontal: 12, borderWidth: 1, borderRadius: 8, borderColor: gray17, backgroundColor: white },
  line: { paddingVertical: 8, borderBottomWidth: 1, borderColor: gray17 },
  wrong: { borderColor: inputError },
  value: { flex: 1, fontSize: 16, color: dark },
  icon: { width: 18, height: 18, tintColor: gray3 },
  down: { transform: [{ rotate: '180deg' }] },
});
