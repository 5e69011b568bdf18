import isEqual from 'fast-deep-equal';
import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { isFoundIn } from '@/common/search/plainSigns';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ChoiceList } from '@/feature/people/clients/components/filter/ChoiceList';
import { FilterScreen } from '@/feature/people/clients/components/filter/FilterScreen';
import { useFilterChoice } from '@/feature/people/clients/components/filter/useFilterChoice';
import { convertSystemTagsForSectionRendering } from '@/feature/people/clients/selectors/tags';
import type { SystemTag, TagSelection, UserTag } from '@/feature/people/clients/types/tags';
import { getUserTagList } from '@/feature/people/userTags/actions';
import { userTagImages } from '@/feature/people/userTags/images';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { SearchRow } from '@/ui/inputs/search/SearchRow';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { byTag, searchForTags } = strings.clientFilter;

const isSystemTag = (tag: SystemTag | UserTag): tag is SystemTag => 'section' in tag;
const select = (tag: SystemTag | UserTag): TagSelection =>
  isSystemTag(tag) ? { systemTag: tag.id } : { userTag: tag.name };

/** Filters the client list by a tag. */
export const TagFilter = () => {
  const dispatch = useDispatch();
  const ownTags = useAppSelector(({ userTag }) => userTag.data);
  const isLoading = useAppSelector(({ userTag }) => userTag.isLoading);
  const { choice, setChoice, frame } = useFilterChoice('tag');
  const [term, setTerm] = useState('');
  useEffect(() => {
    dispatch(inPlace(getUserTagList()));
  }, [dispatch]);
  const isWanted = ({ name }: { name: string }) => isFoundIn(name, term.trim());
  const sections = convertSystemTagsForSectionRendering(ownTags).map(({ title, data }) => ({
    title,
    data: data.filter(isWanted).map((tag) => ({
      key: `tagFilter_${title}_${tag.id}`,
      text: tag.name,
      icon: userTagImages[isSystemTag(tag) ? tag.icon : 'custom'],
      isChosen: isEqual(choice, select(tag)),
      onPress: () => setChoice(select(tag)),
    })),
  }));
  return (
    <FilterScreen {...frame} isLoading={isLoading && ownTags.length === 0} title={byTag}>
      <SearchRow>
        <SearchBar onChangeText={setTerm} placeholder={searchForTags} />
      </SearchRow>
      <ChoiceList empty={<NullScreen type={NullScreen.Type.Search} />} sections={sections} />
    </FilterScreen>
  );
};
