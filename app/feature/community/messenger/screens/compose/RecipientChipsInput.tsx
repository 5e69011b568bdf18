import {
  type Ref,
  type RefObject,
  useCallback,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { type BlurEvent, Image, Pressable, StyleSheet, type TextInput, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { clearClients, updateNewMessageUsers } from '@/feature/community/messenger/actions/clientPicker';
import { deleteSelectedClient, getThreadByRecipients } from '@/feature/community/messenger/actions/compose';
import { name } from '@/feature/community/messenger/messengerHelpers';
import { ChipItem, CombinedChipItem } from '@/feature/community/messenger/screens/compose/ChipItem';
import { getSelectedClients } from '@/feature/community/messenger/selectors/compose';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { searchBarImages } from '@/ui/inputs/search/images';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ScrollView } from '@/ui/screen/ScrollView';
import { FloatingRoom } from '@/ui/screen/useScroller';

export type RecipientChipsHandle = { clearSearchValue: () => void; scrollToEnd: () => void; close: () => void };

type Props = {
  /**
   * The view with the search results and the selected clients. In browsers, a click in this view takes the focus from the text
   * field. This must not end the search, because the user is still selecting clients.
   */
  area: RefObject<View | null>;
  onChange: () => void;
  onFocus: () => void;
  onBlur: () => void;
  ref: Ref<RecipientChipsHandle>;
};

const staysIn = (area: View | null, event: BlurEvent) => {
  // Only browsers report which element gets the focus.
  const { relatedTarget } = event as { relatedTarget?: unknown };
  return relatedTarget instanceof Object && (area as unknown as Node).contains(relatedTarget as Node);
};

const { addRecipients } = strings.messenger.compose;
const LINE = 40;

/** Shows the recipients of the message, and a text field for finding more of them. */
export const RecipientChipsInput = ({ area, onChange, onFocus, onBlur, ref }: Props) => {
  const dispatch = useDispatch();
  const clients = useAppSelector(getSelectedClients);
  const input = useRef<TextInput>(null);
  const lines = useRef<ScrollView>(null);
  const [text, setText] = useState('');
  const [isInputShown, setInputShown] = useState(!clients.length);
  const isChoosing = useRef(false);
  const isOpen = isInputShown || !clients.length;

  const close = () => {
    isChoosing.current = false;
    setInputShown(false);
    setText('');
    onBlur();
  };

  const scrollToEnd = () => setTimeout(() => lines.current?.scrollToEnd({ animated: true }), 100);
  useImperativeHandle(ref, () => ({
    clearSearchValue: () => {
      dispatch(clearClients());
      setText('');
      input.current?.focus();
    },
    scrollToEnd,
    close,
  }));
  const isSearching = text !== '';
  useEffect(() => {
    if (isSearching) lines.current?.scrollToEnd({ animated: false });
  }, [isSearching]);

  const find = (name: string) => dispatch(name ? updateNewMessageUsers({ search: name }) : clearClients());
  // Searches again when the user returns to this screen, because other screens, such as the one for adding people to a
  // challenge, overwrite the stored search results.
  const repeatSearch = useEffectEvent(() => find(text));
  useFocusEffect(useCallback(() => void repeatSearch(), []));
  const search = (next: string) => {
    find(next);
    setText(next);
    onChange();
  };
  const begin = () => {
    if (isChoosing.current) return;
    isChoosing.current = true;
    dispatch(clearClients());
    onFocus();
  };
  const open = () => {
    setInputShown(true);
    scrollToEnd();
  };
  const remove = (id: number) => {
    dispatch(deleteSelectedClient(id));
    dispatch(getThreadByRecipients());
    input.current?.focus();
  };
  const content = (
    <FloatingRoom value={0}>
      <ScrollView
        contentContainerStyle={styles.chips}
        // By default, the list would handle presses next to the recipients itself, and the view around it couldn't react to
        // them.
        keyboardShouldPersistTaps="always"
        ref={lines}
        // During a search, only the line with the text field is visible.
        style={[styles.lines, isSearching && styles.oneLine]}
      >
        {clients.length > 1 && !isOpen ? (
          <CombinedChipItem selectedClients={clients} />
        ) : (
          clients.map((client) => (
            <ChipItem client={client} key={client.id} onRemove={isOpen ? () => remove(client.id) : undefined} />
          ))
        )}
        {!clients.length && <Image source={searchBarImages.search} style={styles.lens} />}
        {isOpen && (
          <StyledTextInput
            accessibilityLabel={addRecipients}
            autoFocus
            onBlur={(event) => staysIn(area.current, event) || close()}
            onChangeText={search}
            onFocus={begin}
            placeholder={clients.length ? undefined : strings.clientPickerStrings.input.placeholder}
            ref={input}
            returnKeyType="search"
            style={styles.input}
            // "Enter" must not take the focus from the text field, because the field closes when it loses the focus.
            submitBehavior="submit"
            testID={getTestID(TEST_ID.SEARCH_BAR.INPUT)}
            value={text}
          />
        )}
      </ScrollView>
    </FloatingRoom>
  );
  if (isOpen) return <View style={styles.field}>{content}</View>;
  return (
    <Pressable
      accessibilityLabel={`${addRecipients}: ${clients.map(name).join(', ')}`}
      accessibilityRole="button"
      onPress={open}
      style={styles.field}
    >
      {content}
    </Pressable>
  );
};

const { dark, grayAluminium, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  field: {
    minHeight: LINE,
    marginVertical: 8,
    paddingHorizontal: 12,
    borderRadius: LINE / 2,
    backgroundColor: lightGray4,
  },
  lines: { flexGrow: 0, maxHeight: 5 * LINE },
  oneLine: { maxHeight: LINE },
  chips: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, minHeight: LINE, paddingVertical: 3 },
  lens: { width: 16, height: 16, tintColor: grayAluminium },
  input: { flexGrow: 1, width: 80, height: 34, padding: 0, fontSize: 17, color: dark },
});
