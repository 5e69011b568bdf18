import { StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { formatMenuAddTitle } from '@/common/dates/dayTitles';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AddTo } from '@/feature/schedule/addMenu/components/mainMenu/AddTo';
import { LocationButton } from '@/feature/schedule/addMenu/components/mainMenu/LocationButton';
import { Menu } from '@/feature/schedule/addMenu/components/mainMenu/Menu';
import { addMenuImages } from '@/feature/schedule/addMenu/images';
import { isRescheduling } from '@/feature/schedule/addMenu/pageData';
import { menuDates, shownPage } from '@/feature/schedule/addMenu/selectors';
import { MENU_TYPE, type MenuType } from '@/feature/schedule/addMenu/types';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

type Props = { goBack: () => void; openDatePicker: () => void; isDatePickerOpen: boolean };

const { XOL_APPOINTMENT_AVAILABILITY_PICKER, XOL_APPOINTMENT_TYPE_PICKER } = MENU_TYPE;
const clubPages: (MenuType | undefined)[] = [XOL_APPOINTMENT_TYPE_PICKER, XOL_APPOINTMENT_AVAILABILITY_PICKER];

/** The menu that adds to the calendar: its pages, and a header with the back button, the club and the days. */
export const AddMenu = ({ goBack, openDatePicker, isDatePickerOpen }: Props) => {
  const page = useAppSelector(shownPage);
  return (
    <SafeAreaView edges={['top', 'bottom']} pointerEvents="box-none" style={styles.frame}>
      <StatusBar barStyle="light-content" />
      <View pointerEvents="box-none" style={styles.header}>
        <ImageButton
          accessibilityLabel="Back"
          hitSlop={12}
          icon={addMenuImages.backArrowWhite}
          onPress={goBack}
          style={styles.back}
          testID={TEST_ID.NAV_BAR.BACK}
        />
        <View pointerEvents="box-none" style={styles.choices}>
          <AddTo
            isVisible={!isDatePickerOpen}
            onPress={openDatePicker}
            title={formatMenuAddTitle(useAppSelector(menuDates), strings.datePicker.title)}
          />
          {clubPages.includes(page?.type) && <LocationButton disabled={isRescheduling(page?.data)} />}
        </View>
      </View>
      <Menu />
    </SafeAreaView>
  );
};

const { black1, white } = colorTable.colors;

const styles = StyleSheet.create({
  // This menu has an opaque background, unlike the short menus: the texts of the screen would make its own texts hard to read.
  frame: { ...StyleSheet.absoluteFill, backgroundColor: black1 },
  header: { flexDirection: 'row', gap: 16, minHeight: 60, paddingVertical: 12, paddingHorizontal: 16 },
  back: { width: 24, height: 24, marginVertical: 6, tintColor: white },
  // Aligned to the right edge. On narrow screens, the club wraps below the days.
  choices: { flex: 1, flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8 },
});
