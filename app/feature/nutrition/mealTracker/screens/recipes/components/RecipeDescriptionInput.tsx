/*
 * Edits the directions of a recipe as a list of numbered steps that covers the form. The parent
 * holds the draft: each change passes a whole new array to `onChange`, and the new `steps` come
 * back as props. Saving passes on only the steps with text and closes the editor. Cancel and the
 * hardware back button share one path, which first checks for unsaved changes.
 */
import isEqual from 'fast-deep-equal';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { RecipeHint } from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeHint';
import type { RecipeValues } from '@/feature/nutrition/mealTracker/screens/recipes/recipeForm';
import type { Step } from '@/feature/nutrition/mealTracker/screens/recipes/useRecipeEditor';
import { Hideable } from '@/platform/hideable/Hideable';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Directions = RecipeValues['cookInstruction'];
type Props = {
  /** The saved directions of the recipe. */
  directions: Directions;
  /**
   * The draft, which may contain empty steps. The keys identify the steps, so they must be unique,
   * but needn't be consecutive.
   */
  steps: Step[];
  onChange: (steps: Step[]) => void;
  /**
   * Gets the steps that have text, without their keys.
   */
  onSave: (directions: Directions) => void;
  onClose: () => void;
};

const { AddStep, directions, directionsHint, directionsPlaceholders } = strings.mealTrackerStrings.createCustomMeal;
/**
 * Their number also decides how many empty steps a recipe without directions starts with. Steps
 * beyond it have no placeholder.
 */
const placeholders = Object.values(directionsPlaceholders);
const { ADD_DIRECTION_STEP, DIRECTION_STEP_INPUT } = TEST_ID.CUSTOM_CLIENT_RECIPE;
/**
 * Limits only adding. A recipe that already has more steps keeps them.
 */
const MAX_STEPS = 20;

/** The editable steps of a recipe. For a recipe without directions, starts with a few empty steps. */
export const toSteps = (directions: Directions): Step[] =>
  (directions.length ? directions : placeholders.map(() => ({ text: '' }))).map(({ text }, key) => ({ key, text }));

/**
 * Compares by text alone, so that other fields of the saved directions don't count as a change.
 */
const textsOf = (directions: Directions) => directions.map(({ text }) => text);

/** The full screen editor for a recipe's directions. */
export const RecipeDescriptionInput = ({ directions: before, steps, onChange, onSave, onClose }: Props) => {
  // Scrolls to the end when the content changes its size, but only if there are more steps than
  // placeholders, so the first empty steps don't move the view.
  const scroll = useRef<ScrollView>(null);
  // Drops steps that are empty or only spaces, but doesn't trim the others. "Boil", "  " and
  // "Serve " become "Boil" and "Serve ".
  const written = steps.filter(({ text }) => text.trim()).map(({ text }) => ({ text }));
  // Compares with `written` and not with `steps`, so adding empty steps and leaving them empty
  // isn't an unsaved change.
  const leaveFor = useUnsaved(() => !isEqual(textsOf(before), textsOf(written)));
  const save = () => {
    onSave(written);
    // Calls `onClose` directly, because after saving there is nothing to ask about.
    onClose();
  };
  const add = () => {
    // The number of steps can't serve as the key, because steps can be removed. With the keys 0, 1
    // and 3 it would give 3 again, while this gives 4. The -1 makes the first key 0 when no steps
    // are left.
    const key = Math.max(-1, ...steps.map((step) => step.key)) + 1;
    if (steps.length < MAX_STEPS) onChange([...steps, { key, text: '' }]);
  };
  const close = () => {
    leaveFor(onClose);
    // For React Native, true means that the back press is handled. Otherwise it would also leave
    // the screen below, even if the user wants to keep editing.
    return true;
  };
  return (
    <Hideable accessibilityViewIsModal isHidden={false} role="dialog" style={styles.editor} takesFocus>
      <BackHardwareHandler onBack={close} />
      <Header
        {...buildHeaderProps({
          headerTitle: directions,
          headerLeft: <NavbarText onPress={close} text={strings.navbar.cancel} />,
          headerRight: <PrimaryText onPress={save} text={strings.dialogs.save} />,
        })}
      />
      <KeyboardAvoidingContainer>
        <ScrollView
          contentContainerStyle={styles.content}
          onContentSizeChange={() => steps.length > placeholders.length && scroll.current?.scrollToEnd()}
          ref={scroll}
        >
          <RecipeHint text={directionsHint} />
          {steps.map(({ key, text }, index) => (
            <View key={key} style={styles.step}>
              <View style={styles.badge}>
                <AnimatedLabel style={styles.number}>{index + 1}</AnimatedLabel>
              </View>
              <StyledTextInput
                multiline
                accessibilityLabel={`${directions} ${index + 1}`}
                maxLength={1000}
                onChangeText={(typed) =>
                  onChange(steps.map((step) => (step.key === key ? { ...step, text: typed } : step)))
                }
                onKeyPress={({ nativeEvent }) => {
                  // The key press comes before the change of the text, so `text` is still the old
                  // value. Deleting the last character therefore only empties the step, and the
                  // next Backspace removes it.
                  if (nativeEvent.key === 'Backspace' && !text) {
                    onChange(steps.filter((step) => step.key !== key));
                  }
                }}
                placeholder={placeholders[index]}
                style={styles.input}
                testID={getTestID(DIRECTION_STEP_INPUT, String(index + 1))}
                value={text}
              />
            </View>
          ))}
          <LinkButton
            icon={buttonIcons.addCircle}
            iconStyle={styles.addIcon}
            linkButtonStyle={styles.add}
            onPress={add}
            testID={ADD_DIRECTION_STEP}
            text={AddStep.toUpperCase()}
          />
        </ScrollView>
      </KeyboardAvoidingContainer>
    </Hideable>
  );
};

const { dark, gray, lightGray4, white } = colorTable.colors;

/**
 * `editor` lies over its parent without taking part in its layout, so the form below doesn't move.
 * The radius of `badge` is half its size, which makes it a circle.
 */
const styles = StyleSheet.create({
  editor: { ...StyleSheet.absoluteFill, backgroundColor: white },
  content: { ...column, paddingBottom: 24 },
  step: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingTop: 16 },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: lightGray4,
  },
  number: { fontSize: 13, fontWeight: '500', color: gray },
  input: { flex: 1, minHeight: 64, padding: 0, paddingTop: 4, fontSize: 16, textAlignVertical: 'top', color: dark },
  add: { alignSelf: 'flex-start', marginTop: 16, marginLeft: 16 },
  addIcon: { width: 16, height: 16, marginRight: 8 },
});
