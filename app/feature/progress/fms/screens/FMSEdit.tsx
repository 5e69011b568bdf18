import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { saveFMS } from '@/feature/progress/fms/actions';
import { Results } from '@/feature/progress/fms/components/Results';
import { ScorePicker } from '@/feature/progress/fms/components/ScorePicker';
import { useFms } from '@/feature/progress/fms/useFms';
import { useFmsForm } from '@/feature/progress/fms/useFmsForm';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

const { navbar } = strings;
const { commentPlaceholder, commentTitle } = strings.fms;

/** Where a movement screen is scored. */
export function FMSEdit({ route: { params } }: ScreenProps<'FMSEdit'>) {
  const dispatch = useDispatch();
  const { record, inProgress, read, title } = useFms(params);
  const form = useFmsForm(params.id, record?.exercises ?? []);
  const { exercises, isDirty, scoring, commenting, change, closeDialogs } = form;

  const close = () => dispatch(navigateBack());
  const cancel = () => (isDirty ? showDiscardAlert(close) : close());
  const handleBack = () => {
    if (!inProgress) cancel();
    return true;
  };
  return (
    <View style={styles.screen}>
      <BackHardwareHandler onBack={handleBack} />
      <Header
        {...buildHeaderProps({
          disabled: inProgress,
          headerTitle: title,
          headerLeft: <NavbarText onPress={cancel} text={navbar.cancel} />,
          headerRight: record && (
            <PrimaryText
              disabled={!isDirty}
              onPress={() => dispatch(saveFMS({ ...record, exercises }))}
              text={navbar.save}
            />
          ),
        })}
      />
      <KeyboardAvoidingContainer>
        {record && <Results editing={form} exercises={exercises} type={record.type} />}
        {!record && !inProgress && <NullScreen onRetry={read} type={NullScreen.Type.Connection} />}
      </KeyboardAvoidingContainer>
      <FullScreenLoader inProgress={inProgress} />
      {scoring && (
        <ScorePicker
          onClose={closeDialogs}
          onSubmit={(score) => change(scoring.test.name, { [scoring.side]: score })}
          test={scoring.test}
          side={scoring.side}
        />
      )}
      {commenting && (
        <NoteEditor
          closeNoteEditor={closeDialogs}
          placeholder={commentPlaceholder}
          saveNote={(notes) => change(commenting, { notes })}
          title={commentTitle}
          value={exercises.find(({ type }) => type === commenting)?.notes}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
