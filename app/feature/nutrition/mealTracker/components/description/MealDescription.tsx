/*
 * Lets the user write a meal's description and keeps each change in storage until it is saved or
 * abandoned. The editor starts with the best text available, and `text` then follows the input.
 * Cancelling goes through a check for unsaved changes, while saving records the text before
 * handing it to the parent.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import { useKeptText } from '@/common/workflow/useKeptText';
import { whenClosed } from '@/common/workflow/whenClosed';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import {
  type DescribedMeal,
  getUnsavedDescription,
  keepDescription,
} from '@/feature/nutrition/mealTracker/writtenDescriptions';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { Container } from '@/ui/inputs/note/Container';
import { TextBoxWithCounter } from '@/ui/inputs/note/TextBoxWithCounter';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';

/** The maximum length of a description. */
export const MAX_DESCRIPTION_LENGTH = 292;

const { mealDetails, mealsList } = strings.mealTrackerStrings;

type Props = {
  meal: DescribedMeal;
  description?: string;
  /** Saves the text and closes the screen. */
  handleSave: (description: string) => void;
};

/** The full screen editor for the description of a meal. A text that couldn't be saved is restored. */
export const MealDescription = ({ meal, description = '', handleSave }: Props) => {
  const dispatch = useDispatch();
  const { readText, keepText } = useKeptText(`mealDescription_${meal}`);
  // The first text that isn't empty wins: the one kept while typing, then one that couldn't be
  // saved, then the current description. With '', 'Soup' and 'Salad', the editor opens with
  // 'Soup'. Read once, so later changes of the props don't replace what the user types.
  const [initial] = useState(() => readText() || getUnsavedDescription(meal, description) || description);
  const [text, setText] = useState(initial);
  // An effect event, so the effect below can run just once and still call the latest `keepText`.
  const forget = useEffectEvent(() => keepText(''));
  useEffect(() => whenClosed(() => forget()), []);
  const { addDescriptionTitle, editDescriptionTitle } = mealsList.description;
  // Compares with the saved description, not with `initial`. So a restored text counts as a change
  // before the user has typed anything.
  const isChanged = text !== description;
  // Saving clears the stored text before the screen closes. So if the stored text is empty, there is nothing unsaved to ask
  // about.
  const leaveFor = useUnsaved(() => isChanged && readText() !== '');
  // Shared by the cancel button and `useWayOut`, so both ask the same question about unsaved text.
  const cancel = () => {
    Keyboard.dismiss();
    leaveFor(() => dispatch(navigateBack()));
  };
  useWayOut(cancel, isChanged);
  const save = () => {
    Keyboard.dismiss();
    // Must come before `handleSave`, which closes the screen. `getUnsavedDescription` can then
    // offer the text again if saving fails.
    keepDescription(meal, text, description);
    handleSave(text);
  };
  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <Header
        {...buildHeaderProps({
          headerTitle: initial ? editDescriptionTitle : addDescriptionTitle,
          headerLeft: <NavbarText onPress={cancel} text={strings.navbar.cancel} />,
          headerRight: <PrimaryText onPress={save} text={strings.navbar.save} />,
        })}
      />
      <Container>
        <TextBoxWithCounter
          autoFocus
          accessibilityLabel={mealDetails.textPlaceholder}
          maxFontSizeMultiplier={1}
          maxLength={MAX_DESCRIPTION_LENGTH}
          onChangeText={(next) => {
            // The state feeds `isChanged` and `save`, and the stored copy feeds `readText`. The
            // text box itself keeps getting `initial` as its value, so typed text isn't passed
            // back to it.
            setText(next);
            keepText(next);
          }}
          placeholder={mealDetails.textPlaceholder}
          style={styles.text}
          value={initial}
        />
      </Container>
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  text: { fontSize: 15, color: dark },
});
