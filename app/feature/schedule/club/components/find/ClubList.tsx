import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getLocations } from '@/feature/schedule/club/actions';
import { SearchResultItem } from '@/feature/schedule/club/components/find/SearchResultItem';
import type { ClubLocation } from '@/feature/schedule/club/types';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { NoContent } from '@/ui/loading/NoContent';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';

const { description, title } = strings.findAClassTexts.searchNoResults;

type Props = { clubs: ClubLocation[]; onChoose: (club: ClubLocation) => void };

/** The list of clubs. It covers the map. */
export const ClubList = ({ clubs, onChoose }: Props) => {
  const dispatch = useDispatch();
  const status = useAppSelector(({ club }) => club.status);
  return (
    <View style={styles.layer}>
      <KeyboardAvoidingContainer>
        <FlatList
          contentContainerStyle={styles.content}
          data={clubs}
          ItemSeparatorComponent={ListDivider}
          keyExtractor={({ id }) => String(id)}
          ListEmptyComponent={
            <NoContent
              empty={<NullScreen text={description} title={title} type={NullScreen.Type.FindAClassFilters} />}
              onRetry={() => dispatch(getLocations())}
              status={status}
            />
          }
          renderItem={({ item }) => <SearchResultItem club={item} onPress={() => onChoose(item)} />}
        />
      </KeyboardAvoidingContainer>
    </View>
  );
};

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
  content: { flexGrow: 1 },
});
