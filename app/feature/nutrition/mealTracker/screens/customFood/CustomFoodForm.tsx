import { Fragment, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { handleFoodPropertiesNumberChange, prepareDataForServer } from '@/common/nutrition/customFood';
import type { Food } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { submitCustomFood } from '@/feature/nutrition/mealTracker/actions/food';
import { CustomFoodInput } from '@/feature/nutrition/mealTracker/screens/customFood/CustomFoodInput';
import {
  getInitialValues,
  prepareDataForSections,
  validate,
} from '@/feature/nutrition/mealTracker/screens/customFood/form';
import { ServingSizeInput } from '@/feature/nutrition/mealTracker/screens/customFood/ServingSizeInput';
import { useEditor } from '@/ui/form/useEditor';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const { customFood, mealFoodDetails } = strings.mealTrackerStrings;

/** The form for the values on a food's label. */
export const CustomFoodForm = ({ food }: { food?: Food }) => {
  const dispatch = useDispatch();
  const scroll = useRef<ScrollView>(null);
  const [wasRefused, setRefused] = useState(false);
  const { values, change, isSaving, save, leave } = useEditor({
    name: 'customFood',
    id: food?.foodId,
    record: getInitialValues(food),
    onSave: (edit) => {
      if (Object.keys(validate(edit.values)).length) {
        setRefused(true);
        // Scrolls to the top, where all required fields are.
        scroll.current?.scrollTo({ y: 0 });
        return;
      }
      const record = prepareDataForServer({ ...edit.values, foodName: edit.values.foodName.trim() });
      dispatch(submitCustomFood({ ...record, foodId: food?.foodId }));
    },
  });
  const invalid = wasRefused ? validate(values) : {};
  const set = (field: keyof typeof values) => (text: string) => change({ [field]: text });
  const setNutrient = handleFoodPropertiesNumberChange((id, text) => set(id)(text));

  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          disabled: isSaving,
          headerTitle: food ? customFood.editTitle : customFood.addTitle,
          headerLeft: <CloseButton onPress={leave} />,
          headerRight: <PrimaryText onPress={save} text={strings.navbar.save} />,
        })}
      />
      <KeyboardAvoidingContainer>
        <HideTalkingHead />
        <ScrollView contentContainerStyle={styles.form} ref={scroll}>
          <CustomFoodInput
            required
            autoFocus={!food}
            invalid={invalid.foodName}
            maxLength={100}
            onChangeText={set('foodName')}
            title={customFood.foodName}
            value={values.foodName}
          />
          <ListDivider offset={16} />
          <ServingSizeInput
            amount={values.amount}
            invalid={invalid.amount || invalid.servingSize}
            onAmountChange={set('amount')}
            onServingChange={set('servingSize')}
            serving={values.servingSize}
          />
          {prepareDataForSections(values).map(({ title, data }) => (
            <Fragment key={title}>
              <ListSection title={mealFoodDetails[title].toUpperCase()} />
              {data.map(({ id, name, value, required, inputType }) => (
                <Fragment key={id}>
                  <CustomFoodInput
                    invalid={invalid[id]}
                    keyboardType={inputType}
                    onChangeText={(text) => setNutrient(id, text)}
                    required={required}
                    title={name}
                    value={value}
                    // Food labels show the required nutrients as whole numbers.
                    wholeNumber={required}
                  />
                  <ListDivider offset={16} />
                </Fragment>
              ))}
            </Fragment>
          ))}
        </ScrollView>
        <FullScreenLoader inProgress={isSaving} />
      </KeyboardAvoidingContainer>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  form: column,
});
