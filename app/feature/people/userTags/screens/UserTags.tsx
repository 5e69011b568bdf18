import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { isFoundIn } from '@/common/search/plainSigns';
import { setUserTag } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getTagsDetail } from '@/feature/people/clients/selectors/tags';
import { getUserTagList } from '@/feature/people/userTags/actions';
import { NoTags } from '@/feature/people/userTags/components/NoTags';
import { userTagImages } from '@/feature/people/userTags/images';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListSection } from '@/ui/list/ListSection';
import { ListTitle } from '@/ui/list/ListTitle';
import { SelectableItem } from '@/ui/list/selectable/SelectableItem';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { EditorHeader } from '@/ui/navbar/EditorHeader';
import { FlatList } from '@/ui/screen/FlatList';

const texts = strings.profile.tags;
const NO_TAGS: string[] = [];

/** The tags of a client, selected from those of the business. Tags that the server adds automatically are listed below. */
export function UserTags({ route: { params } }: ScreenProps<'UserTags'>) {
  const { id } = params;
  const dispatch = useDispatch();
  const tags = useAppSelector((state) => User.profile(state, id).tags);
  const list = useAppSelector(({ userTag }) => userTag.data);
  const isLoading = useAppSelector(({ userTag }) => userTag.isLoading);
  const stored = tags?.user ?? NO_TAGS;
  const [term, setTerm] = useState('');
  // The names of all tags to show. A client can have a tag that the business has deleted since.
  const names = [...new Set([...list.map(({ name }) => name), ...stored])];
  const { values, change, isChanged, isSaving, save, leave } = useEditor({
    name: 'userTags',
    id,
    record: Object.fromEntries(names.map((name) => [name, stored.includes(name)])),
    onSave: () => {
      const chosen = names.filter((name) => values[name]);
      dispatch(setUserTag(id, chosen, stored));
    },
  });

  useEffect(() => {
    dispatch(inPlace(getUserTagList()));
  }, [dispatch]);

  const shown = names.filter((name) => isFoundIn(name, term.trim()));
  const systemTags = getTagsDetail({ system: tags?.system });
  return (
    <View style={styles.screen}>
      <EditorHeader disabled={isSaving || !isChanged} onBack={leave} onSave={save} title={texts.screenTitle} />
      <Card>
        <SearchRow>
          <SearchBar onChangeText={setTerm} placeholder={strings.clientFilter.searchForTags} />
        </SearchRow>
        <FlatList
          data={shown}
          ItemSeparatorComponent={() => <ListDivider offset={52} />}
          keyExtractor={(name) => name}
          ListEmptyComponent={isLoading ? null : <NoTags isFiltered={names.length > 0} />}
          ListFooterComponent={
            systemTags.length > 0 ? (
              <>
                <ListSection title={texts.system} />
                {systemTags.map(({ icon, title }) => (
                  <ListItem key={title}>
                    <View style={styles.row}>
                      <Image source={userTagImages[icon]} style={styles.icon} />
                      <ListTitle>{title}</ListTitle>
                    </View>
                  </ListItem>
                ))}
              </>
            ) : null
          }
          ListHeaderComponent={<ListSection title={texts.own} />}
          renderItem={({ item }) => (
            <SelectableItem
              icon={<Image source={userTagImages.custom} style={styles.icon} />}
              onPress={() => change({ [item]: !values[item] })}
              selected={values[item]}
              text={item}
            />
          )}
        />
        <FullScreenLoader inProgress={isSaving || (isLoading && list.length === 0)} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24, marginRight: 12 },
});
