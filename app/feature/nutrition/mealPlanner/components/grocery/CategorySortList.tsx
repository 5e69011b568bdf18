import { type ReactElement, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { CategoryItem } from '@/feature/nutrition/mealPlanner/components/grocery/CategoryItem';
import { IngredientItem } from '@/feature/nutrition/mealPlanner/components/grocery/IngredientItem';
import { getFormattedCategorySections } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { SectionList } from '@/ui/screen/SectionList';
import { column } from '@/ui/screen/screenSize';

type Props = { ListHeaderComponent: ReactElement };

/**
 * The foods by category. Also renders the foods of closed categories, but hides them, so that a category opens without a delay.
 */
export const CategorySortList = ({ ListHeaderComponent }: Props) => {
  const sections = useAppSelector((state) => getFormattedCategorySections(User.id(state))(state));
  const [open, setOpen] = useState<Record<number, boolean>>({});
  const toggle = useCallback((id: number) => setOpen((all) => ({ ...all, [id]: !all[id] })), []);
  return (
    <SectionList
      contentContainerStyle={styles.list}
      extraData={open}
      initialNumToRender={60}
      keyExtractor={String}
      ListHeaderComponent={ListHeaderComponent}
      renderItem={({ item, section }) => (
        <View style={!open[section.id] && styles.closed}>
          <IngredientItem id={item} />
        </View>
      )}
      renderSectionHeader={({ section: { id } }) => <CategoryItem id={id} isOpen={!!open[id]} onPress={toggle} />}
      sections={sections.map((section) => ({ ...section, key: String(section.id) }))}
      stickySectionHeadersEnabled={false}
    />
  );
};

const styles = StyleSheet.create({
  list: column,
  closed: { display: 'none' },
});
