import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';
import { userSetConsultation } from '@/common/user/requests/actions';
import type { Consultation } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { answerTo, questions, toAnswer } from '@/feature/people/profile/components/consultation/questions';
import { Card } from '@/ui/form/Card';
import { EditRow } from '@/ui/form/EditRow';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';

export const CONSULTATION_DRAFT = 'consultation';

type Props = {
  userID: number;
  /** The answers stored on the server. */
  stored: Consultation;
  onClose: () => void;
};

/** Edits the answers of the consultation. The entries stay until the server has accepted them, also after a kill of the app. */
export const ConsultationForm = ({ userID, stored, onClose }: Props) => {
  const dispatch = useDispatch();
  /**
   * The server's answers when the user pressed "Save". As soon as the server's answers differ from these, the new
   * ones are saved and the form closes.
   */
  const [sentOver, setSentOver] = useState<Consultation>();
  const { values, change, isChanged, isSaving, save, leave } = useEditor({
    name: CONSULTATION_DRAFT,
    id: userID,
    record: stored,
    onSave: (edit) => {
      setSentOver(stored);
      dispatch(userSetConsultation(userID, edit.values, edit.seen));
    },
    onLeave: onClose,
  });

  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (sentOver && sentOver !== stored && !isChanged) close();
  }, [isChanged, sentOver, stored]);

  return (
    <>
      <Header
        {...buildHeaderProps({
          headerTitle: strings.consultation.title,
          headerLeft: <NavbarText onPress={leave} text={strings.navbar.cancel} />,
          headerRight: <PrimaryText disabled={isSaving || !isChanged} onPress={save} text={strings.navbar.save} />,
        })}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <ScrollView>
            {questions.map((question) => {
              const isNumber = 'isNumber' in question;
              return [
                <EditRow
                  key={question.name}
                  keyboardType={isNumber ? 'number-pad' : undefined}
                  maxLength={isNumber ? 1 : undefined}
                  multiline={!isNumber}
                  onChangeText={(text) => change(toAnswer(question, text))}
                  title={question.title}
                  value={answerTo(values, question)}
                />,
                <ListDivider key={`${question.name} line`} offset={16} />,
              ];
            })}
          </ScrollView>
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={isSaving} />
      </Card>
    </>
  );
};
