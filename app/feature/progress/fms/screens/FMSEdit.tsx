import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { saveFMS } from '@/feature/progress/fms/actions';
import { Results } from '@/feature/progress/fms/components/Results';
import { ScorePicker } from '@/feature/progress/fms/components/ScorePicker';
import { fmsEntries } from '@/feature/progress/fms/selectors';
import { useFmsForm } from '@/feature/progress/fms/useFmsForm';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { NoteEditor } from '@/ui/inputs/note/NoteEditor';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { useEntry } from '@/ui/loading/useEntry';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';

const { navbar } = strings;
const { commentPlaceholder, commentTitle } = strings.fms;

/** The form for the scores of a movement screening. */
export function FMSEdit({ route: { params } }: ScreenProps<'FMSEdit'>) {
  const dispatch = useDispatch();
  const { entry: record, inProgress: isLoading, title, outcome } = useEntry(fmsEntries, params);
  const form = useFmsForm({
    id: params.id,
    record: { exercises: record?.exercises ?? [] },
    onSave: ({ values, seen }) => {
      if (record) dispatch(saveFMS({ ...record, ...values, seen: { ...record, ...seen } }));
    },
  });
  const { exercises, isChanged, save, leave, scoring, commenting, note, saved, write, change, closeDialogs } = form;
  const inProgress = isLoading || form.isSaving;
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: title,
          headerLeft: <NavbarText onPress={leave} text={navbar.cancel} />,
          headerRight: record && <PrimaryText disabled={inProgress || !isChanged} onPress={save} text={navbar.save} />,
        })}
      />
      <KeyboardAvoidingContainer>
        <Loadable data={record} {...outcome}>
          {({ type }) => <Results editing={form} exercises={exercises} type={type} />}
        </Loadable>
        <FullScreenLoader inProgress={inProgress} />
      </KeyboardAvoidingContainer>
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
          isUnsaved={note !== undefined && note !== saved}
          onChangeText={write}
          placeholder={commentPlaceholder}
          saveNote={(notes) => change(commenting, { notes })}
          title={commentTitle}
          value={note ?? saved}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
