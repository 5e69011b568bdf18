/*
 * Checks the conversation's parts through what they render and which callbacks they call: compact
 * rows and day borders, reactions with their menu and list, the composer's text and cursor, and
 * the send button. `conversation` builds a provider with one footer per item from plain data, so
 * the reaction tests run without a real thread. The composer tests replay the platform's text and
 * selection events in a chosen order, because the cursor logic depends on that order.
 * `onReactionSelected` is one mock for several tests, so they look at its last call only.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Image, StyleSheet, Text, TextInput, View } from 'react-native';
import { people } from '@/common/testing/people';
import { ComposerInput, type ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { SendButton } from '@/ui/conversation/composer/SendButton';
import { DaySeparator } from '@/ui/conversation/DaySeparator';
import { isCompactAfter, isFirstOfDay } from '@/ui/conversation/neighbours';
import { ReactionProviderView } from '@/ui/conversation/reactions/ReactionProviderView';
import { groupReactions, type ItemId } from '@/ui/conversation/reactions/reactionTypes';
import { ThreadItemFooter } from '@/ui/conversation/ThreadItemFooter';
import { ThreadLikeItemDecorator } from '@/ui/conversation/ThreadLikeItemDecorator';
import { renderIn } from '@/ui/kit/testing/renderIn';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { messengerImages } from '@/ui/video/images';

// The tests run in Santiago, three hours behind UTC at this time of the year.
const at = (time: string, sender = 7) => ({ sender, time });

// Each entry holds the previous row, the row itself and whether it is compact. The difference is
// cut to whole minutes before it is compared with 10, so 10:59 counts as 10 and still passes,
// while 11:00 doesn't. The absolute value makes the order of the two times irrelevant.
test.each([
  ['10:59 later', at('2026-01-05T12:00:00'), at('2026-01-05T12:10:59'), true],
  ['11 minutes later', at('2026-01-05T12:00:00'), at('2026-01-05T12:11:00'), false],
  ['earlier, because of a wrong clock', at('2026-01-05T12:10:59'), at('2026-01-05T12:00:00'), true],
  ['by another user', at('2026-01-05T12:00:00', 8), at('2026-01-05T12:01:00'), false],
  ['without a time', { sender: 7 }, at('2026-01-05T12:01:00'), false],
  ['as the first row', undefined, at('2026-01-05T12:01:00'), false],
])('a row that was sent %s is compact or not', (_name, previous, row, isCompact) => {
  expect(isCompactAfter(previous, row)).toBe(isCompact);
});

test("a day begins at midnight in the device's time zone", () => {
  // 02:59 UTC is 23:59 on 5 January in Santiago. So 23:00 UTC (20:00 there) is on the same day,
  // and 03:00 UTC is midnight, when 6 January begins.
  const evening = at('2026-01-06T02:59:00');
  expect(isFirstOfDay(undefined, evening)).toBe(true);
  expect(isFirstOfDay(at('2026-01-05T23:00:00'), evening)).toBe(false);
  expect(isFirstOfDay(evening, at('2026-01-06T03:00:00'))).toBe(true);

  // The clock stands at 23:59 local time and the separator's date is 23:58, so it is today. Two
  // minutes later it is 00:01 on the next day, and the same date has to read as yesterday.
  jest.useFakeTimers({ now: new Date('2026-01-06T02:59:00Z') });
  const separator = <DaySeparator date="2026-01-06T02:58:00" />;
  renderIn(separator);
  screen.getByText('Today');
  jest.setSystemTime(new Date('2026-01-06T03:01:00Z'));
  // Needs a new element, although its props are the same: React can skip the render if it gets the
  // identical element again.
  screen.rerender(<DaySeparator date="2026-01-06T02:58:00" />);
  screen.getByText('Yesterday');
  screen.rerender(<DaySeparator date="2026-01-03T12:00:00" />);
  screen.getByText('3 Jan 2026');
  // The composer test below waits for `takeInputValue`, whose 20 ms timer on iOS wouldn't fire by
  // itself with a fake clock.
  jest.useRealTimers();
});

test('the first row of a day shows the name even if it is compact', () => {
  const row = (showDayTitle: boolean) => (
    <ThreadLikeItemDecorator compactItem name="Tara Quinn" sentTime="2026-01-05T12:04:00" showDayTitle={showDayTitle}>
      <AnimatedLabel>Well done!</AnimatedLabel>
    </ThreadLikeItemDecorator>
  );
  renderIn(row(false));
  expect(screen.queryByText('Tara Quinn')).toBeNull();
  screen.rerender(row(true));
  screen.getByText('Tara Quinn');
  screen.getByText('9:04 AM');
});

const { id: ownID } = people.fullClient.profile;
const onReactionSelected = jest.fn();
/**
 * Gives consecutive user IDs: `given(2, 'thumbsUp')` comes from users 100 and 101. Another `from`
 * keeps the users of two kinds apart.
 */
const given = (count: number, reaction: string, from = 100) =>
  Array.from({ length: count }, (_, index) => ({ reaction, user: from + index }));

/**
 * The keys of `given` are item IDs, which `Object.entries` turns into strings, so they are
 * converted back to numbers. The item with the ID `unsent` is reported as not sent. The groups are
 * built once per call, so the selectors return the same arrays on each render.
 */
const conversation = (given: Record<number, { reaction: string; user: number }[]>, unsent?: number) => {
  const reactions = Object.entries(given).map(([id, all]) => ({ id: Number(id), all: groupReactions(all) }));
  return (
    <ReactionProviderView
      onReactionSelected={onReactionSelected}
      reactionsSelector={(id: ItemId) => () => reactions.find((one) => one.id === id)?.all}
      renderContent={() =>
        reactions.map(({ id }) => (
          <ThreadItemFooter id={id} key={id} selectSendSucceed={(one) => () => one !== unsent} />
        ))
      }
      userInfoSelector={(user) => {
        // Created outside the inner function, so that one selector returns the same object on each
        // call. A new object per call would look like a change to a store hook that compares
        // references.
        const info = { name: `User ${user}` };
        return () => info;
      }}
    />
  );
};
const testID = (name: string) => `test:id/messenger_reactions_${name}`;

test('two kinds of reactions have a pill each, three share one, and unknown kinds are left out', () => {
  const two = [...given(99, 'thumbsUp'), ...given(100, 'cheer'), ...given(3, 'heart')];
  renderIn(conversation({ 1: two }));
  // The pattern finds the labels that start with a digit, which are the counts. 100 cheers are cut
  // to "99+", and 99 thumbs-ups are still shown in full. The hearts add no third count, and the
  // two known kinds don't switch to the short view.
  expect(screen.getAllByText(/^\d/).map(({ props }) => props.children)).toEqual(['99+', '99']);
  expect(screen.queryByTestId(testID('short_view'))).toBeNull();

  renderIn(conversation({ 1: [...given(1, 'thumbsUp'), ...given(1, 'taunts'), { reaction: 'cheer', user: ownID }] }));
  expect(screen.getAllByText(/^\d/).map(({ props }) => props.children)).toEqual(['3']);
  // Only the cheer comes from the current user, so one button is selected.
  expect(screen.getAllByRole('button', { selected: true })).toHaveLength(1);
  fireEvent.press(screen.getByLabelText('Cheer, 1'));
  expect(onReactionSelected).toHaveBeenLastCalledWith('cheer', 1);
});

test('a long press shows who reacted, for all reactions or for one kind', () => {
  renderIn(conversation({ 1: [...given(2, 'thumbsUp'), ...given(1, 'cheer', 200)] }));
  fireEvent(screen.getByLabelText('Cheer, 1'), 'longPress');
  const names = () => screen.getAllByText(/^User/).map(({ props }) => props.children);
  // A long press on one kind still opens the list with all kinds, so the users who gave a
  // thumbs-up are there, too. Only the tab narrows the list.
  expect(names()).toEqual(['User 200', 'User 100', 'User 101']);
  fireEvent.press(screen.getByRole('tab', { name: 'Thumbs up, 2' }));
  expect(names()).toEqual(['User 100', 'User 101']);
  fireEvent.press(screen.getByLabelText('Close'));
  expect(screen.queryByText(/^User/)).toBeNull();
});

test('all sent rows share one reaction menu, which opens beside the pressed button', () => {
  // The mock doesn't answer by itself. `press` takes the callback from its last call and answers
  // with x, y, width and height, as if the button were 24 high at `pageY`.
  const measure: jest.Mock = (View as any).prototype.measureInWindow;
  const press = (index: number, pageY: number) => {
    const button = screen.getAllByTestId(testID('add'))[index];
    // `fireEvent.press` doesn't send this event. It has to come first, because the button uses it
    // to remember whether the menu was open when the touch began.
    fireEvent(button, 'startShouldSetResponderCapture');
    fireEvent.press(button);
    const answer = measure.mock.lastCall?.[0];
    act(() => answer?.(0, pageY, 32, 24));
  };
  const bar = () => screen.queryByLabelText('Reactions');
  const top = () => StyleSheet.flatten(bar()?.props.style).top;
  renderIn(conversation({ 1: [], 2: [], 3: [] }, 3));
  // Item 3 isn't sent, so it has no button. Index 1 below is therefore item 2.
  expect(screen.getAllByTestId(testID('add'))).toHaveLength(2);

  press(0, 400);
  expect(top()).toBe(400 - 52 - 4);
  // The next press closes the menu and measures nothing. Without the reset, `press` would find the
  // old callback and call it again, which would reopen the menu for the first item.
  measure.mockClear();
  press(1, 500);
  expect(bar()).toBeNull();
  press(1, 20);
  // 20 is less than the menu's height of 52, so the menu opens below the button: 20 + 24 + 4 = 48.
  // At 400 it opened above: 400 - 52 - 4 = 344.
  expect(top()).toBe(20 + 24 + 4);
  fireEvent.press(screen.getByLabelText('Confetti'));
  expect(onReactionSelected).toHaveBeenLastCalledWith('confetti', 2);
  expect(bar()).toBeNull();
});

test('the composer returns the corrected text, and is empty after that', async () => {
  const input = createRef<ComposerInputHandle>();
  const onChange = jest.fn();
  renderIn(<ComposerInput onChange={onChange} ref={input} />);
  const field = () => screen.UNSAFE_getByType(TextInput);
  fireEvent.changeText(field(), 'Grate');
  let taken: Promise<string> | undefined;
  // The promise isn't awaited yet, so the correction can arrive during the wait. Only afterwards
  // does the composer read its latest text.
  act(() => {
    taken = input.current?.takeInputValue();
  });
  // iOS corrects the last word when the field loses the focus.
  fireEvent.changeText(field(), 'Great');
  await act(async () => expect(await taken).toBe('Great'));
  expect(field().props.value).toBe('');
  // The correction is reported like typed text, but clearing the field isn't reported.
  expect(onChange.mock.calls).toEqual([['Grate'], ['Great']]);
});

test('the text field and the keyboard stay while a voice message is shown instead', () => {
  const draw = (isVoice: boolean) => <ComposerInput>{isVoice && <Text>0:03</Text>}</ComposerInput>;
  renderIn(draw(false));
  const { instance } = screen.UNSAFE_getByType(TextInput);
  screen.rerender(draw(true));
  // The same instance means that the field wasn't mounted again. A new one would have lost the
  // focus.
  expect(screen.UNSAFE_getByType(TextInput).instance).toBe(instance);
});

// iOS reports the cursor before the text, Android and browsers after it.
describe.each(['before', 'after'])('the cursor, reported %s the text', (order) => {
  /**
   * Changes the text of the field, with "|" as the cursor. Returns the text before the cursor twice: when the text has changed,
   * and after both events.
   */
  const edit = (from: string, to: string) => {
    const input = createRef<ComposerInputHandle>();
    const seen: (string | undefined)[] = [];
    const look = () => seen.push(input.current?.getInputValue().slice(0, input.current.getCursorPosition()));
    renderIn(<ComposerInput onChange={look} onCursorMove={look} ref={input} />);
    const field = screen.UNSAFE_getByType(TextInput);
    // Without the focus, `getCursorPosition` would return the end of the text and hide a wrong
    // cursor.
    jest.spyOn(field.instance, 'isFocused').mockReturnValue(true);
    const type = (marked: string) => {
      const changeText = () => fireEvent.changeText(field, marked.replace('|', ''));
      const place = marked.indexOf('|');
      const moveCursor = () =>
        fireEvent(field, 'selectionChange', { nativeEvent: { selection: { start: place, end: place } } });
      if (order === 'before') moveCursor();
      changeText();
      if (order === 'after') moveCursor();
    };
    type(from);
    seen.length = 0;
    type(to);
    // If the cursor comes first, the first look still sees the old text with the new position, so
    // only the second counts, and it stands for both results.
    return order === 'before' ? [seen[1], seen[1]] : seen;
  };

  // For "teh" to "the " with the old cursor 3, only "t" matches at the start and nothing at the
  // end. So the cursor may lie only at 4, and 3 is moved there.
  test.each([
    ['a letter at the end', 'Hi @j|', 'Hi @jo|'],
    ['a letter in the middle', 'Hi @j| there', 'Hi @jo| there'],
    ['a deleted letter', 'Hi @le|, you', 'Hi @l|, you'],
    ['a deleted letter that was doubled', 'Hi @lee|', 'Hi @le|'],
    ['a pasted word', 'Hi | there', 'Hi @ann| there'],
    ['a corrected word', 'teh|', 'the |'],
  ])('%s', (_change, from, to) => {
    const before = to.slice(0, to.indexOf('|'));
    expect(edit(from, to)).toEqual([before, before]);
  });

  test('a doubled letter', () => {
    expect(edit('Hi @le|', 'Hi @lee|')[1]).toBe('Hi @lee');
  });
});

test('inserted text goes to the last cursor position, even if another control has the focus', () => {
  const input = createRef<ComposerInputHandle>();
  const onChange = jest.fn();
  renderIn(<ComposerInput onChange={onChange} ref={input} />);
  const field = () => screen.UNSAFE_getByType(TextInput);
  fireEvent.changeText(field(), 'Hi @jo there');
  fireEvent(field(), 'selectionChange', { nativeEvent: { selection: { start: 6, end: 6 } } });
  jest.spyOn(field().instance, 'isFocused').mockReturnValue(false);
  expect(input.current?.getCursorPosition()).toBe(12);
  act(() => input.current?.writeAtCursor((before, after) => [before.replace('@jo', '@john '), after.trim()]));
  expect(field().props).toMatchObject({ value: 'Hi @john there', selection: { start: 9, end: 9 } });
  expect(onChange).toHaveBeenLastCalledWith('Hi @john there');

  fireEvent.changeText(field(), 'Hi @john, there');
  // Typing releases the position that was set. Otherwise the field would keep forcing the cursor
  // back to 9.
  expect(field().props.selection).toBeUndefined();
  // The 4000 added letters and the existing text exceed the limit together, so the whole insertion
  // is dropped, not cut.
  act(() => input.current?.writeAtCursor((before, after) => [before + 'x'.repeat(4000), after]));
  expect(field().props.value).toBe('Hi @john, there');
});

test.each([
  [{ showLike: true }, 'outlinedThumbsUp'],
  [{ showLike: true, sendingLike: true }, 'filledThumbsUp'],
  [{ showLike: false }, 'sendMessage'],
] as const)('the send button with %p shows only %s', (props, name) => {
  renderIn(<SendButton {...props} onPress={jest.fn()} />);
  // All three icons stay mounted on top of each other, so the opacity tells which one is visible.
  // It is right without waiting, because the animated value starts at 0 or 1.
  const shown = screen
    .UNSAFE_getAllByType(Image)
    .filter((image) => StyleSheet.flatten(image.props.style).opacity === 1);
  expect(shown.map(({ props: { source } }) => source)).toEqual([messengerImages[name]]);
});
