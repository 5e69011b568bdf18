import { useState } from 'react';
import { Item } from '@/feature/home/developerTools/components/Item';
import { openServingFractionsPickerSheet } from '@/feature/nutrition/mealTracker/components/serving/servingSheet';
import { alert } from '@/platform/alert/alert';
import { SheetItem } from '@/ui/sheets/base/SheetItem';
import { SheetTitle } from '@/ui/sheets/base/SheetTitle';
import { GeneralActionSheet } from '@/ui/sheets/list/GeneralActionSheet';
import { MultiSelectActionSheet } from '@/ui/sheets/list/MultiSelectActionSheet';

const meals = ['Breakfast', 'Lunch', 'Dinner', 'Snack'].map((name, id) => ({ id, name }));
const renderMeal = ({ name }: { name: string }) => (
  <SheetItem>
    <SheetTitle>{name}</SheetTitle>
  </SheetItem>
);

/** Rows that open the different picker sheets. */
export const ListSheets = () => {
  const [open, setOpen] = useState<'general' | 'multiSelect'>();
  const close = () => setOpen(undefined);
  return (
    <>
      <Item onPress={() => setOpen('general')} title="General sheet" />
      <Item onPress={() => setOpen('multiSelect')} title="Multi-select sheet" />
      <Item
        onPress={() =>
          openServingFractionsPickerSheet({
            selectedValue: 1.5,
            onApply: (servings) => alert.show({ title: `Selected value is ${servings}` }),
          })
        }
        title="Serving fractions sheet"
      />
      <GeneralActionSheet
        data={meals}
        headTitle="Meals"
        keyExtractor={({ name }) => name}
        onApply={() => alert.show({ title: 'Applied' })}
        onCloseActionSheet={close}
        renderRow={renderMeal}
        visible={open === 'general'}
      />
      <MultiSelectActionSheet
        data={meals}
        headTitle="Meals"
        onApply={(ids) => alert.show({ title: `Selected ids are ${JSON.stringify(ids)}` })}
        onCloseActionSheet={close}
        renderRow={renderMeal}
        visible={open === 'multiSelect'}
      />
    </>
  );
};
