/*
 * Edits the target of one exercise as a draft that leaves the screen only through the save button.
 * `readTarget` turns the exercise into the draft, the fields replace parts of it, and
 * `buildTarget` turns it back into values for `onApply`. For some record types the user can choose
 * between a text and a time target; a time target has a text field as well. Leaving by the header
 * or by the hardware button takes the same path, which compares the draft with the exercise first.
 */
import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { formatTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { type ExerciseDef, TargetTypes } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import {
  buildTarget,
  DEFAULT_TIME,
  readTarget,
  type TargetKind,
  targetSettings,
  typeTarget,
} from '@/feature/training/workoutBuilder/targetSettings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { AnimatedBox, slideUp } from '@/ui/dialogs/AnimatedBox';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { IntervalPicker } from '@/ui/pickers/target/IntervalPicker';
import { renewedAtOpening } from '@/ui/pickers/target/renewedAtOpening';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import { Cp, Sp } from '@/ui/text/Typography';

const texts = strings.workoutBuilder.target;
const MAX_LENGTH = 40;

type TargetTypeProps = { kind: TargetKind; selected: boolean; onPress: () => void };

/**
 * A radio item for one kind of target. `kind` also selects its text, so `texts` needs an entry for
 * each `TargetKind`.
 */
const TargetType = ({ kind, selected, onPress }: TargetTypeProps) => (
  <>
    <SelectableItem
      accessibilityRole="radio"
      onPress={onPress}
      selected={selected}
      testID={kind === 'text' ? TEST_ID.WORKOUT_TARGET.TYPE_TEXT : TEST_ID.WORKOUT_TARGET.TYPE_TIME}
      text={texts[kind]}
    />
    <ListDivider offset={16} />
  </>
);

type TextProps = { title: string; value: string; placeholder: string; onChangeText: (text: string) => void };

/**
 * The value, placeholder and change handler are spread into the input; the title is kept apart
 * because it is both the visible and the spoken label.
 */
const TextTarget = ({ title, ...input }: TextProps) => (
  <View style={styles.field}>
    <Cp style={styles.label}>{title}</Cp>
    <StyledTextInput
      accessibilityLabel={title}
      maxLength={MAX_LENGTH}
      multiline
      style={styles.input}
      testID={TEST_ID.WORKOUT_TARGET.TEXT}
      {...input}
    />
  </View>
);

/**
 * A time of 0 means that none is chosen yet, and the default is displayed in its place. The draft
 * itself keeps the 0 until the picker applies a time.
 */
const TimeTarget = ({ title, value, onPress }: { title: string; value: number; onPress: () => void }) => (
  <View style={[styles.field, styles.time]}>
    <Cp style={styles.label}>{title}</Cp>
    <LinkButton
      onPress={onPress}
      testID={TEST_ID.WORKOUT_TARGET.TIME}
      text={formatTime(value || DEFAULT_TIME, true)}
      textStyle={styles.timeText}
    />
  </View>
);

type EditorProps = {
  item: ExerciseDef;
  onClose: () => void;
  /**
   * Takes whatever `buildTarget` returns, so a change to its result reaches the callers' types.
   */
  onApply: (target: ReturnType<typeof buildTarget>) => void;
};

const TimeTextTarget = ({ item, onClose, onApply }: EditorProps) => {
  // The function form reads the exercise once, when the editor is mounted. A later change of
  // `item` doesn't overwrite what the user has typed.
  const [edited, setEdited] = useState(() => readTarget(item));
  // A deep comparison is needed because `readTarget` is called again and its result is compared by
  // content. A change that the user has undone by hand counts as no change.
  const leaveForm = useUnsaved(() => !isEqual(edited, readTarget(item)));
  // Each way out without saving must go through this, or the draft would be dropped without the
  // check for changes.
  const leave = () => leaveForm(onClose);
  const [isPickerOpen, setPickerOpen] = useState(false);
  // Without `showTimeTarget` the choice of a kind is hidden, and the draft keeps the kind that was
  // read from the exercise.
  const { placeholder, showTimeTarget } = targetSettings[item.recordType];
  const { kind, text, time } = edited;
  const field = {
    // `typeTarget` builds the whole next draft, not just its text, and needs the record type for
    // that.
    onChangeText: (typed: string) => setEdited(typeTarget(edited, typed, item.recordType)),
    placeholder,
    value: text,
  };
  return (
    <View style={styles.editor}>
      <BackHardwareHandler
        onBack={() => {
          // `true` reports the press as handled, so it doesn't also trigger the default back
          // action while `leave` decides.
          leave();
          return true;
        }}
      />
      <EditorHeader
        headerRightText={texts.save}
        onBack={leave}
        onSave={() => onApply(buildTarget(edited))}
        title={texts.title}
      />
      <KeyboardAvoidingContainer>
        <ScrollView contentContainerStyle={styles.content}>
          {showTimeTarget && (
            <>
              <ListSectionTitle text={texts.typeSection} />
              <TargetType
                kind="text"
                onPress={() => setEdited({ ...edited, kind: 'text', type: TargetTypes.TEXT_TYPE })}
                selected={kind === 'text'}
              />
              <TargetType
                kind="time"
                onPress={() => setEdited({ ...edited, kind: 'time', type: TargetTypes.TIME_TYPE })}
                selected={kind === 'time'}
              />
            </>
          )}
          <Sp style={styles.description}>{strings.workoutBuilder.targetDescription}</Sp>
          <ListSectionTitle text={texts.valueSection} />
          {kind === 'time' && (
            <TimeTarget
              onPress={() => {
                // The keyboard may still be open for the text field and would take space from the
                // picker.
                Keyboard.dismiss();
                setPickerOpen(true);
              }}
              title={texts.time}
              value={time}
            />
          )}
          <TextTarget {...field} title={kind === 'time' ? texts.text : texts.textTarget} />
        </ScrollView>
      </KeyboardAvoidingContainer>
      <IntervalPicker
        onApply={({ intervalTime }) => {
          // The picker doesn't close itself here. Its time goes into the draft and reaches the
          // exercise only when the user saves.
          setPickerOpen(false);
          setEdited({ ...edited, time: intervalTime });
        }}
        onClose={() => setPickerOpen(false)}
        visible={isPickerOpen}
      />
    </View>
  );
};

/**
 * A full-screen editor for the target of an exercise. Not for exercises of interval workouts, whose time is set by the workout.
 */
export const WorkoutTarget = renewedAtOpening(({ visible, ...editor }: EditorProps & { visible: boolean }) => (
  <AnimatedBox style={StyleSheet.absoluteFill} styleBuilder={slideUp} visible={visible}>
    <TimeTextTarget {...editor} />
  </AnimatedBox>
));

const { dark, gray3, lightGray, white } = colorTable.colors;

const styles = StyleSheet.create({
  editor: { flex: 1, backgroundColor: white },
  content: { ...column, paddingTop: 8, paddingBottom: 32 },
  description: { padding: 16, color: gray3 },
  field: { gap: 8, paddingVertical: 8, paddingHorizontal: 16 },
  label: { color: gray3 },
  time: { alignItems: 'flex-start' },
  timeText: { fontSize: 17 },
  input: {
    minHeight: 96,
    padding: 12,
    borderWidth: 1,
    borderColor: lightGray,
    borderRadius: 8,
    color: dark,
    fontSize: 16,
    textAlignVertical: 'top',
  },
});
