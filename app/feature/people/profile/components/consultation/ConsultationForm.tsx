import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView } from 'react-native';
import { useDispatch } from 'react-redux';
import { userSetConsultation } from '@/common/user/requests/actions';
import type { Consultation } from '@/common/user/types';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { strings } from '@/core/strings/strings';
import { answerTo, questions, withAnswer } from '@/feature/people/profile/components/consultation/questions';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { Card } from '@/ui/form/Card';
import { EditRow } from '@/ui/form/EditRow';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

export const CONSULTATION_DRAFT = 'consultation';

type Props = {
  userID: number;
  /** What the server holds. */
  stored: Consultation;
  inProgress: boolean;
  onClose: () => void;
};

/** Changes the answers. What was typed stays until the server has taken it, also when the app is killed. */
export const ConsultationForm = ({ userID, stored, inProgress, onClose }: Props) => {
  const dispatch = useDispatch();
  const [{ answers }, hold] = useWorkflow<{ answers: Consultation }>(CONSULTATION_DRAFT, String(userID), {
    answers: stored,
  });
  const [sent, setSent] = useState<Consultation>();
  const isChanged = JSON.stringify(answers) !== JSON.stringify(stored);

  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (sent && sent === stored) close();
  }, [sent, stored]);

  const save = () => {
    setSent(answers);
    dispatch(userSetConsultation(userID, answers));
  };
  const cancel = () => (isChanged ? showDiscardAlert(onClose) : onClose());
  const handleBack = () => {
    cancel();
    return true;
  };
  return (
    <>
      <BackHardwareHandler onBack={handleBack} />
      <Header
        {...buildHeaderProps({
          disabled: inProgress,
          headerTitle: strings.consultation.title,
          headerLeft: <NavbarText onPress={cancel} text={strings.navbar.cancel} />,
          headerRight: <PrimaryText disabled={!isChanged} onPress={save} text={strings.navbar.save} />,
        })}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <ScrollView keyboardShouldPersistTaps="handled">
            {questions.map((question) => {
              const isNumber = 'isNumber' in question;
              return [
                <EditRow
                  key={question.name}
                  keyboardType={isNumber ? 'number-pad' : undefined}
                  maxLength={isNumber ? 1 : undefined}
                  multiline={!isNumber}
                  onChangeText={(text) => hold({ answers: withAnswer(answers, question, text) })}
                  title={question.title}
                  value={answerTo(answers, question)}
                />,
                <ListDivider key={`${question.name} line`} offset={16} />,
              ];
            })}
          </ScrollView>
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={inProgress} />
      </Card>
    </>
  );
};
