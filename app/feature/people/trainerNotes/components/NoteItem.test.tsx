import { fireEvent, screen } from '@testing-library/react-native';
import { strings } from '@/core/strings/strings';
import { NoteItem } from '@/feature/people/trainerNotes/components/NoteItem';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['a loaded note can be edited', { id: 1, note: 'Knee hurts' }, 'Knee hurts', 1],
  ['an added note can’t be edited before it has an id', { note: 'Knee hurts' }, 'Knee hurts', 0],
  ['a workout without a note offers to add one', {}, strings.trainerNote.addToWorkout, 1],
])('%s', (_what, note, text, presses) => {
  const onPress = jest.fn();
  renderIn(<NoteItem {...note} onOptionPress={jest.fn()} onPress={onPress} />, { look: 'classic' });
  fireEvent.press(screen.getByText(text));
  expect(onPress).toHaveBeenCalledTimes(presses);
  expect(screen.queryAllByLabelText(strings.moreMenu.moreOptions)).toHaveLength('id' in note ? 1 : 0);
});
