import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { sendConsultationForm, userGetConsultation } from '@/common/user/requests/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { OPEN_MODE, type OpenMode } from '@/feature/people/clients/types/session';
import {
  CONSULTATION_DRAFT,
  ConsultationForm,
} from '@/feature/people/profile/components/consultation/ConsultationForm';
import { answerTo, questions } from '@/feature/people/profile/components/consultation/questions';
import { Card } from '@/ui/form/Card';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { consultation: texts, moreMenu } = strings;

type Props = { route: { params: { id: number; mode?: OpenMode } } };

/** A client's answers in the consultation form. */
export const Consultation = ({ route: { params } }: Props) => {
  const { id: userID, mode = OPEN_MODE.POP_UP } = params;
  const dispatch = useDispatch();
  const showActionSheetWithOptions = useActionSheet();
  const { appBar } = useTheme();
  const consultation = useAppSelector(({ user }) => user.userConsulation[userID]);
  const inProgress = useAppSelector(({ clientList }) => clientList.inProgress[userID] ?? false);
  const isOnline = useAppSelector(getConnectivityInfo);
  const hasDraft = useAppSelector(
    (state) => workflowStateSelectors.state(state, `${CONSULTATION_DRAFT}_${userID}`) !== undefined,
  );
  const [isEditing, setEditing] = useState(hasDraft);
  const [hasBegun, setBegun] = useState(false);
  if ((inProgress || consultation) && !hasBegun) setBegun(true);

  const load = () => dispatch(userGetConsultation(userID));
  useLayoutEffect(() => {
    dispatch(inPlace(userGetConsultation(userID)));
  }, [dispatch, userID]);

  const edit = () => setEditing(true);
  const openMenu = buildActionSheet(
    [
      { option: texts.edit, action: edit },
      { option: texts.sendForm, action: () => dispatch(sendConsultationForm(userID)) },
      { option: moreMenu.cancel },
    ],
    showActionSheetWithOptions,
  );
  const answered = questions.filter((question) => consultation && answerTo(consultation, question) !== '');

  const drawAnswers = () => {
    if (!consultation) {
      const hasFailed = !inProgress && (hasBegun || !isOnline);
      return hasFailed ? <NullScreen onRetry={load} type={NullScreen.Type.Connection} /> : null;
    }
    if (!answered.length) {
      return (
        <NullScreen {...texts.empty} onRetry={edit} retryText={texts.fillIn} type={NullScreen.Type.TrainerNotes} />
      );
    }
    return (
      <ScrollView>
        <ListSection title={texts.answers} />
        {answered.map((question) => (
          <View key={question.name}>
            <InfoWrap size={InfoWrap.Size.Unbounded}>
              <InfoTitle>{question.title}</InfoTitle>
              <AnimatedLabel style={styles.answer}>{answerTo(consultation, question)}</AnimatedLabel>
            </InfoWrap>
            <ListDivider offset={16} />
          </View>
        ))}
      </ScrollView>
    );
  };
  const screen = [styles.screen, { backgroundColor: appBar.backgroundColor }];
  if (isEditing && consultation) {
    return (
      <View style={screen}>
        <ConsultationForm onClose={() => setEditing(false)} stored={consultation} userID={userID} />
      </View>
    );
  }
  return (
    <View style={screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: texts.title,
          headerLeft: <BackButton close={mode === OPEN_MODE.POP_UP} />,
          headerRight: consultation && <MoreButton onPress={openMenu} />,
        })}
      />
      <Card>
        {drawAnswers()}
        <FullScreenLoader inProgress={inProgress && !consultation} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  answer: { marginTop: 6, fontSize: 16, lineHeight: 21, color: colorTable.colors.dark },
});
