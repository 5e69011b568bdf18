import { Portal } from '@gorhom/portal';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinkButton } from '@/ui/buttons/LinkButton';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetDivider } from '@/ui/sheets/base/SheetDivider';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import { SheetItem } from '@/ui/sheets/base/SheetItem';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import type { SheetHandle } from '@/ui/sheets/base/types';
import { createSheet } from '@/ui/sheets/createSheet';
import { useSheetWithData } from '@/ui/sheets/useSheetWithData';

type Meal = { name: string; foods: string[]; next?: Meal };

const [mealChannel, openMealSheet, closeMealSheet] = createSheet<Meal>();

const lunch: Meal = { name: 'Lunch', foods: ['Lentil soup', 'Rye bread', 'Apple', 'Yoghurt', 'Almonds'] };
const breakfast: Meal = { name: 'Breakfast', foods: ['Oatmeal', 'Berries'], next: lunch };

const MealSheet = () => {
  const sheet = useRef<SheetHandle>(null);
  const { data, clearData } = useSheetWithData(mealChannel, sheet);
  if (!data) return null;
  const { name, foods, next } = data;
  const replace = () => {
    closeMealSheet();
    if (next) openMealSheet(next);
  };
  return (
    <SheetBase
      ref={sheet}
      onClose={clearData}
      renderContent={() => (
        <SheetContent>
          {foods.map((food) => (
            <View key={food}>
              <SheetItem>
                <SheetTitle>{food}</SheetTitle>
              </SheetItem>
              <SheetDivider offset={16} />
            </View>
          ))}
        </SheetContent>
      )}
      renderHeader={() => (
        <SheetHeader
          buttonPress={next && replace}
          buttonText="Next meal"
          leftButtonPress={closeMealSheet}
          leftButtonText="Close"
          title={name}
        />
      )}
    />
  );
};

const Channel = () => (
  <View style={styles.column}>
    <LinkButton onPress={() => openMealSheet(breakfast)} text="Sheet that is opened from anywhere" />
    <Portal>
      <MealSheet />
    </Portal>
  </View>
);

const styles = StyleSheet.create({ column: { alignItems: 'flex-start', paddingHorizontal: 16 } });

export const entries: CatalogueEntry[] = [{ title: 'Sheet channel', Component: Channel }];
