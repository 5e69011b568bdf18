import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFilteredNotes, updateNoteFilter } from '@/feature/people/trainerNotes/actions';
import { getFilter } from '@/feature/people/trainerNotes/selectors';
import { noteType } from '@/feature/people/trainerNotes/types';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.trainerNote.filter;
const choices = [undefined, noteType.pinned, noteType.general, noteType.workout];

/** Selects which notes are shown, and goes back to the notes. */
export const TrainerNoteFilter = ({ route: { params } }: ScreenProps<'TrainerNoteFilter'>) => {
  const dispatch = useDispatch();
  const { appBar } = useTheme();
  const filter = useAppSelector(getFilter);
  const choose = (kind: (typeof choices)[number]) => {
    if (kind) dispatch(updateNoteFilter([kind]));
    dispatch(getFilteredNotes(params.id, params.attachTo, kind));
    dispatch(navigateBack());
  };
  return (
    <View style={[styles.screen, { backgroundColor: appBar.backgroundColor }]}>
      <Header {...buildHeaderProps({ headerTitle: texts.title, headerLeft: <BackButton /> })} />
      <Card>
        <ScrollView>
          <ListSection title={texts.show} />
          {choices.map((kind) => (
            <View key={kind ?? 'all'}>
              <SelectableItem onPress={() => choose(kind)} selected={kind === filter} text={texts[kind ?? 'all']} />
              <ListDivider offset={16} />
            </View>
          ))}
        </ScrollView>
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
