import { Image, StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useTheme } from '@/common/theme/theme';
import { Status } from '@/core/requests/fetchStatus';
import { strings } from '@/core/strings/strings';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import type { Choice } from '@/feature/schedule/classes/components/filter/choices';
import type { useChoice } from '@/feature/schedule/classes/components/filter/useChoice';
import { classImages } from '@/feature/schedule/classes/images';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { nullScreenImages } from '@/ui/nullScreen/reimagine/images';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';
import { FlatList } from '@/ui/screen/FlatList';

const { noResultsDesc, noResultsFound } = strings.findAClassTexts.filter;

type Props = Omit<ReturnType<typeof useChoice>, 'setSearch' | 'apply'> & Pick<Choice, 'limit'>;

const Nothing = () =>
  useFeatureFlags().allowTotalRedesign ? (
    <XolNullScreen
      description={noResultsDesc}
      icon={nullScreenImages.search}
      style={styles.nothing}
      title={noResultsFound}
    />
  ) : (
    <NullScreen text={noResultsDesc} title={noResultsFound} type={NullScreen.Type.FindAClassFilters} />
  );

/** Lists the options of a filter, in both the classic and the redesigned look. */
export const ChoiceList = ({ shown, chosen, isLoading, hasFailed, load, press, limit }: Props) => {
  const status = isLoading ? Status.Loading : hasFailed ? Status.Error : Status.Success;
  const tintColor = getButtonColor(useTheme());
  return (
    <KeyboardAvoidingContainer>
      <FlatList
        contentContainerStyle={styles.content}
        data={shown}
        extraData={chosen}
        ItemSeparatorComponent={Separator}
        keyExtractor={({ id }) => id}
        ListEmptyComponent={<NoContent empty={<Nothing />} loader={null} onRetry={load} status={status} />}
        ListFooterComponent={shown.length ? Separator : null}
        renderItem={({ item: { id, name, isFavorite } }) => (
          <SelectableItem
            accessibilityRole={limit === 1 ? 'radio' : 'checkbox'}
            iconComponent={
              isFavorite && (
                <Image
                  accessibilityLabel="Favorite"
                  resizeMode="contain"
                  source={addMenuImages.heart}
                  style={[styles.heart, { tintColor }]}
                />
              )
            }
            onPress={() => press(id)}
            selected={chosen.includes(id)}
            selectedIcon={classImages.checkedFilter}
            text={name}
            unselectedIcon={classImages.unCheckedFilter}
          />
        )}
      />
      <FullScreenLoader inProgress={isLoading} />
    </KeyboardAvoidingContainer>
  );
};

const Separator = () => <ListDivider offset={16} />;

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  nothing: { backgroundColor: 'transparent' },
  heart: { width: 18, height: 18, marginRight: 8 },
});
