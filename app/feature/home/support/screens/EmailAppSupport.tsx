import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useSaving } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { sendEmailToZendesk } from '@/feature/home/support/actions';
import { createPhoneLog } from '@/feature/home/support/deviceInformation';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';

const { notePlaceholder, noteTitle } = strings.zendeskEmail;

const nothing = { text: '' };

/** The form for a message to the app's support. It closes after the message has been sent. */
export const EmailAppSupport = ({ route: { params } }: ScreenProps<'EmailAppSupport'>) => {
  const dispatch = useDispatch();
  const [isPreparing, setPreparing] = useState(false);
  const [{ text }, hold, entries] = useWorkflow('emailAppSupport', params?.subject ?? '', nothing);
  const [isSending, press] = useSaving(entries);
  useFocusEffect(useCallback(() => () => Keyboard.dismiss(), []));

  const send = async (note: string) => {
    setPreparing(true);
    const information = await createPhoneLog();
    const body = `${note}\n\nDevice Information:\n\n${information}`;
    press(() => dispatch(sendEmailToZendesk(body, params?.subject)));
    setPreparing(false);
  };
  return (
    <>
      <HideTalkingHead />
      <NoteEditor
        closeNoteEditor={() => dispatch(navigateBack())}
        entries={entries}
        isEmail
        isSending={isPreparing || isSending}
        isUnsaved={text !== ''}
        onChangeText={(written) => hold({ text: written })}
        placeholder={notePlaceholder}
        saveNote={send}
        title={noteTitle}
        value={text}
      />
    </>
  );
};
