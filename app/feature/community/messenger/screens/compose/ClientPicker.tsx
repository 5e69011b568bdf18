/*
 * Switches the space below the recipient field between the list of clients and the conversation
 * passed as children. One flag decides which is visible: focusing or typing in the field sets it,
 * picking a client or leaving the field clears it. A picked client goes into the store, while the
 * field's own text is reset through its ref handle.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import type { ClientListUser } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { addSelectedClient, getThreadByRecipients } from '@/feature/community/messenger/actions/compose';
import { ClientsList } from '@/feature/community/messenger/screens/compose/ClientsList';
import {
  type RecipientChipsHandle,
  RecipientChipsInput,
} from '@/feature/community/messenger/screens/compose/RecipientChipsInput';
import { getSelectedClients } from '@/feature/community/messenger/selectors/compose';
import { column } from '@/ui/screen/screenSize';

/**
 * Lets the user select the recipients of a message. During a search, the results cover the conversation, which stays mounted so
 * that its unsent text isn't lost.
 */
export const ClientPicker = ({ children }: { children: ReactNode }) => {
  const dispatch = useDispatch();
  const hasClients = useAppSelector((state) => getSelectedClients(state).length > 0);
  const area = useRef<View>(null);
  const chips = useRef<RecipientChipsHandle>(null);
  // If the recipients were restored after a restart, the user doesn't need the list of clients at first.
  const [isListShown, setListShown] = useState(!hasClients);
  // Removing the last recipient brings the list back, since there is nobody to show a conversation
  // with.
  useEffect(() => {
    if (!hasClients) setListShown(true);
  }, [hasClients]);
  const showList = () => setListShown(true);
  const hideList = () => setListShown(false);

  const pick = ({ id, firstName, lastName, profileIconUrl }: ClientListUser) => {
    dispatch(addSelectedClient({ id, firstName, lastName, profileIconUrl }));
    // This action gets no argument, so the new recipient must already be in the store when it is
    // dispatched.
    dispatch(getThreadByRecipients());
    // Clearing also returns the focus to the field, so the user can type the next name at once;
    // typing shows the list again through onChange.
    chips.current?.clearSearchValue();
    chips.current?.scrollToEnd();
    hideList();
  };
  return (
    <>
      <View ref={area} style={isListShown && styles.fill}>
        <View style={styles.chips}>
          <RecipientChipsInput area={area} onBlur={hideList} onChange={showList} onFocus={showList} ref={chips} />
        </View>
        {isListShown && <ClientsList onClickOutside={() => chips.current?.close()} onPressRow={pick} />}
      </View>
      <View collapsable={false} style={isListShown ? styles.covered : styles.fill}>
        {children}
      </View>
    </>
  );
};

/**
 * The fill style moves between the two views, so the visible one takes the free height.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  covered: { display: 'none' },
  chips: { ...column, paddingHorizontal: 16, backgroundColor: colorTable.colors.white },
});
