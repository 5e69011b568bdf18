import { useLayoutEffect, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { isFoundIn } from '@/common/search/plainSigns';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { addParticipantsByTagAction } from '@/feature/community/challenges/actions';
import { AddScreen } from '@/feature/community/challenges/screens/add/AddScreen';
import { getUserTagList } from '@/feature/people/userTags/actions';
import { NoTags } from '@/feature/people/userTags/components/NoTags';
import { userTagImages } from '@/feature/people/userTags/images';
import { useEditor } from '@/ui/form/useEditor';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItemHint } from '@/ui/list/ListItemHint';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';
import { GreyRows } from '@/ui/loading/GreyRows';
import { FlatList } from '@/ui/screen/FlatList';

const { addParticipantsByTag: texts } = strings.groupChallenges;

const Separator = () => <ListDivider offset={52} />;

/** Adds everybody who has a tag to a challenge. */
export const AddParticipantsByTag = ({ route }: ScreenProps<'ChallengeAddParticipantsByTag'>) => {
  const { challenge: challengeID } = route.params;
  const dispatch = useDispatch();
  const { data: tags, isLoading } = useAppSelector(({ userTag }) => userTag);
  const { values, change, isSaving, save, leave } = useEditor<{ userTags: string[] }>({
    name: 'challengeTags',
    id: challengeID,
    record: { userTags: [] },
    onSave: ({ values: { userTags } }) => dispatch(addParticipantsByTagAction({ challengeID, userTags })),
  });
  const { userTags } = values;
  const [term, setTerm] = useState('');
  useLayoutEffect(() => {
    dispatch(inPlace(getUserTagList()));
  }, [dispatch]);
  const toggle = (name: string) =>
    change({ userTags: userTags.includes(name) ? userTags.filter((other) => other !== name) : [...userTags, name] });
  return (
    <AddScreen
      canAdd={userTags.length > 0}
      isSaving={isSaving}
      onAdd={save}
      onBack={leave}
      onSearch={setTerm}
      searchPlaceholder={strings.clientFilter.searchForTags}
      searchText={term}
      title={texts.title}
    >
      <FlatList
        data={tags.filter(({ name }) => isFoundIn(name, term.trim()))}
        ItemSeparatorComponent={Separator}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={isLoading && !tags.length ? <GreyRows /> : <NoTags isFiltered={tags.length > 0} />}
        ListHeaderComponent={tags.length ? <ListItemHint text={texts.hint} /> : null}
        renderItem={({ item: { name } }) => (
          <SelectableItem
            accessibilityRole="checkbox"
            icon={<Image source={userTagImages.custom} style={styles.icon} />}
            onPress={() => toggle(name)}
            selected={userTags.includes(name)}
            text={name}
          />
        )}
      />
    </AddScreen>
  );
};

const styles = StyleSheet.create({ icon: { width: 24, height: 24, marginRight: 12 } });
