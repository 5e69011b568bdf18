import { StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { formatMenuAddTitle } from '@/common/dates/dayTitles';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { AddTo } from '@/feature/addMenu/components/mainMenu/AddTo';
import { Menu } from '@/feature/addMenu/components/mainMenu/Menu';
import { addMenuImages } from '@/feature/addMenu/images';
import { menuDates } from '@/feature/addMenu/selectors';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { TEST_ID } from '@/ui/testID/testID';

type Props = { goBack: () => void; openDatePicker: () => void; isDatePickerOpen: boolean };

/** The menu that adds to the calendar: its pages, and over them the way back and the days. */
export const AddMenu = ({ goBack, openDatePicker, isDatePickerOpen }: Props) => (
  <SafeAreaView edges={['top', 'bottom']} pointerEvents="box-none" style={styles.frame}>
    <StatusBar barStyle="light-content" />
    <View pointerEvents="box-none" style={styles.header}>
      <ImageButton
        hitSlop={12}
        icon={addMenuImages.backArrowWhite}
        onPress={goBack}
        style={styles.back}
        testID={TEST_ID.NAV_BAR.BACK}
      />
      <AddTo
        isVisible={!isDatePickerOpen}
        onPress={openDatePicker}
        title={formatMenuAddTitle(useAppSelector(menuDates), strings.datePicker.title)}
      />
    </View>
    <Menu />
  </SafeAreaView>
);

const { black1, white } = colorTable.colors;

const styles = StyleSheet.create({
  // Darker than for the short menus: longer texts lie over those of the screen.
  frame: { ...StyleSheet.absoluteFill, backgroundColor: `${black1}B3` },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 60,
    paddingHorizontal: 16,
  },
  back: { width: 24, height: 24, tintColor: white },
});
