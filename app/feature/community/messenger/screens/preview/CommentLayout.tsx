import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { selectors } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { TextWithMention } from '@/feature/community/messenger/components/text/TextWithMention';
import { CommentFileHeader } from '@/feature/community/messenger/screens/preview/CommentFileHeader';
import { getComposeSending } from '@/feature/community/messenger/selectors/compose';
import { isGroupAdminByThreadId } from '@/feature/community/messenger/selectors/threads';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { KeyboardPadding } from '@/ui/inputs/keyboard/KeyboardPadding';
import { TextBoxWithCounter } from '@/ui/inputs/note/TextBoxWithCounter';

type Props = {
  threadId?: number;
  title: string;
  /** The type of the content, for the placeholder of the text field. */
  subject: string;
  isDisabled?: boolean;
  onPost: (comment: string) => void;
  /** The preview of the content. */
  children: ReactNode;
};

const { atEveryone, cmntDialogPlaceholder1, cmntDialogPlaceholder2 } = strings.messenger;
const MAX_LENGTH = 160;
const isThere = selectors.isScreenInRoutes(RouteNames.CommentFileScreen);

export const CommentLayout = ({ threadId, title, subject, isDisabled, onPost, children }: Props) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const isLeader = useAppSelector((state) => threadId !== undefined && isGroupAdminByThreadId(threadId)(state));
  // A leader's text starts with a mention of the whole group, which they can delete.
  const [start] = useState({ comment: isLeader ? `${atEveryone} ` : '' });
  const [held, hold] = useWorkflow('messageComment', String(threadId), start);
  const { comment } = held;
  const isPressed = useRef(false);
  /**
   * True after the user has sent the file. Becomes false again if the thread for a first message can't be created, so that the
   * user can try again.
   */
  const isSent = () => isPressed.current && !(isThere() && getComposeSending(getState()) === 'failed');
  const send = () => {
    // Ignores a second press, because the screen is already closing.
    if (isSent()) return;
    isPressed.current = true;
    onPost(comment);
  };
  // Asks before the selected file is discarded, unless it was sent.
  const leaveFor = useUnsaved(() => !isSent());
  const close = () => dispatch(navigateBack());
  const leave = () => (held === start ? close() : leaveFor(close));
  useWayOut(leave, held !== start);
  return (
    <>
      <CommentFileHeader isDisabled={isDisabled} onClose={leave} onNext={send} title={title} />
      <KeyboardPadding>
        <View style={styles.text}>
          <TextBoxWithCounter
            autoFocus
            maxLength={MAX_LENGTH}
            onChangeText={(text) => hold({ comment: text })}
            placeholder={`${cmntDialogPlaceholder1} ${subject} ${cmntDialogPlaceholder2}`}
            placeholderTextColor={colorTable.colors.grayAluminium}
            style={styles.input}
            textRenderer={(text) => <TextWithMention style={styles.input} text={text} threadId={threadId} />}
            value={comment}
          />
        </View>
        {children}
      </KeyboardPadding>
    </>
  );
};

const styles = StyleSheet.create({ text: { height: 140 }, input: { fontSize: 16 } });
