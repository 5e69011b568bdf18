import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatSelectedFoodsById } from '@/common/nutrition/foods';
import { type MealFoodEntry, MealFoodType, type SelectedFood } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { hasNewContent } from '@/core/server/mergeEdit';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import {
  getFood,
  openCustomFood,
  openScanFoodBarcode,
  setFoodSearch,
} from '@/feature/nutrition/mealTracker/actions/food';
import { MealFoodList } from '@/feature/nutrition/mealTracker/components/food/MealFoodList';
import { MealFoodPickerHeaderTitle } from '@/feature/nutrition/mealTracker/components/food/MealFoodPickerHeaderTitle';
import { MealFoodTabs } from '@/feature/nutrition/mealTracker/components/food/MealFoodTabs';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import {
  getCustomFoodEntryLoading,
  getFoodSearch,
  getIsFoodSearchMode,
} from '@/feature/nutrition/mealTracker/selectors/food';
import {
  getFoodSelectedServings,
  getSelectedFoodAllIds,
  getSelectedFoods,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { useOwnSelection } from '@/feature/nutrition/mealTracker/useOwnSelection';
import { Hideable } from '@/platform/hideable/Hideable';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { SearchBar } from '@/ui/inputs/search/SearchBar';
import { ListDivider } from '@/ui/list/ListDivider';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  visible: boolean;
  /** The foods that the meal has now. If the selection differs, the user is asked before the picker closes without "Done". */
  foods?: MealFoodEntry[];
  /** The key of the form, if the form stores that its picker is open. */
  form?: string;
  onClose: () => void;
  /** Called with the selected foods and their servings. The picker stays open until the screen sets `visible` to false. */
  onSubmit: (foods: Record<number, SelectedFood>, ids: number[]) => void;
  /** The rest of the screen. It can't be pressed or read by screen readers while the picker covers it. */
  children?: ReactNode;
};

const { barcode, mealFood } = strings.mealTrackerStrings;

/** The fields of a food that the user selects. The others can differ between the meal and the picker's lists. */
const toChoice = ({ foodId, name, unit, amount }: MealFoodEntry) => [foodId ?? name, unit, amount];

const OpenFoodPicker = ({ foods: mealFoods = [], form, onClose, onSubmit }: Omit<Props, 'visible' | 'children'>) => {
  const dispatch = useDispatch();
  const [mode, setMode] = useState<MealFoodType>(MealFoodType.Recent);
  const search = useAppSelector(getFoodSearch);
  const isSearchMode = useAppSelector(getIsFoodSearchMode);
  const isSavingFood = useAppSelector(getCustomFoodEntryLoading);
  const ids = useAppSelector(getSelectedFoodAllIds);
  const foods = useAppSelector(getSelectedFoods);
  const servings = useAppSelector(getFoodSelectedServings);
  const { opening } = useAppSelector(({ mealTracker }) => mealTracker.foodTracking);
  useOwnSelection();
  const tintColor = getButtonLinkTextColor(useTheme());

  // After a restart, the store has only the selection of the screen in front. The picker of a form behind it would show, and then
  // save, the foods of another meal.
  const closeIfReplaced = useEffectEvent(() => {
    if (form !== undefined && form !== opening) onClose();
  });
  useEffect(() => closeIfReplaced(), []);
  useEffect(() => {
    dispatch(getFood(mode));
  }, [dispatch, mode]);
  useEffect(() => {
    dispatch(setFoodSearch(''));
    return () => {
      dispatch(setFoodSearch(''));
    };
  }, [dispatch]);

  const withServings = (): Record<number, SelectedFood> =>
    Object.fromEntries(ids.map((id) => [id, { ...foods[id], sampleServing: servings[id] ?? foods[id].sampleServing }]));
  const submit = () => {
    Keyboard.dismiss();
    onSubmit(withServings(), ids);
  };
  // The scanner calls this after more foods were selected, so it needs the latest version of `submit`.
  const latestSubmit = useRef(submit);
  useEffect(() => {
    latestSubmit.current = submit;
  });
  const leave = useUnsaved(() => {
    const selected = formatSelectedFoodsById(withServings(), ids);
    return selected.length !== mealFoods.length || hasNewContent(mealFoods.map(toChoice), selected.map(toChoice));
  });
  const close = () => {
    Keyboard.dismiss();
    leave(onClose);
    return true;
  };
  const addCustom = () => dispatch(openCustomFood('add'));
  return (
    <Hideable accessibilityViewIsModal isHidden={false} role="dialog" style={styles.picker} takesFocus>
      <HideTalkingHead />
      <BackHardwareHandler onBack={close} />
      <Header
        {...buildHeaderProps({
          headerTitle: <MealFoodPickerHeaderTitle />,
          headerLeft: <CloseButton onPress={close} />,
          headerRight: <PrimaryText disabled={isSavingFood} onPress={submit} text={strings.navbar.done} />,
        })}
      />
      <View style={styles.screen}>
        <View style={styles.row}>
          <View style={styles.search}>
            <SearchBar
              accessibilityLabel={mealFood.searchPlaceholder}
              onChangeText={(text) => dispatch(setFoodSearch(text))}
              placeholder={mealFood.searchPlaceholder}
              returnKeyType="search"
              value={search}
            />
          </View>
          <ImageButton
            accessibilityLabel={mealFood.scanBarcode}
            hitSlop={8}
            icon={mealTrackerImages.barcode}
            onPress={() => dispatch(openScanFoodBarcode(() => latestSubmit.current()))}
            style={[styles.barcode, { tintColor }]}
          />
        </View>
        <MealFoodTabs activeMode={mode} isSearchMode={isSearchMode} onAddCustom={addCustom} onChange={setMode} />
        {!isSearchMode && mode === MealFoodType.Custom && (
          <>
            <Touchable onPress={addCustom} style={styles.add}>
              <Image source={buttonIcons.addCircle} style={[styles.addIcon, { tintColor }]} />
              <AnimatedLabel style={[styles.addText, { color: tintColor }]}>
                {barcode.notFound.addCustom.toUpperCase()}
              </AnimatedLabel>
            </Touchable>
            <ListDivider />
          </>
        )}
        <KeyboardAvoidingContainer>
          <MealFoodList
            key={isSearchMode ? MealFoodType.Search : mode}
            type={isSearchMode ? MealFoodType.Search : mode}
          />
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={isSavingFood} />
      </View>
    </Hideable>
  );
};

/**
 * Ignores a second press on "Done" for this many milliseconds after the picker closes. It would otherwise press a button behind
 * the picker, such as "Log".
 */
const SECOND_TAP = 400;

/** The food picker on the full screen. It starts with the foods that are selected in the store. */
export const MealFoodPicker = ({ visible, children, ...rest }: Props) => {
  const [isCovered, setCovered] = useState(visible);
  if (visible && !isCovered) setCovered(true);
  useEffect(() => {
    if (visible) return;
    const uncover = setTimeout(() => setCovered(false), SECOND_TAP);
    return () => clearTimeout(uncover);
  }, [visible]);
  return (
    <>
      {children && (
        <Hideable isHidden={isCovered} style={styles.screen}>
          {children}
        </Hideable>
      )}
      {visible && <OpenFoodPicker {...rest} />}
    </>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  picker: { ...StyleSheet.absoluteFill, backgroundColor: colorTable.colors.white },
  row: { ...column, flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16 },
  search: { flex: 1 },
  barcode: { width: 32, height: 32 },
  add: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, height: 44 },
  addIcon: { width: 16, height: 16 },
  addText: { fontSize: 13, fontWeight: 'bold' },
});
