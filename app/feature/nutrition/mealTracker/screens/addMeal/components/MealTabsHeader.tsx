import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { CalendarBubble } from '@/feature/nutrition/mealTracker/screens/addMeal/components/CalendarBubble';
import { system } from '@/platform/system/system';
import { PureButton } from '@/ui/buttons/PureButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

type Props = {
  onClose: () => void;
  /** Logs the selected meals. */
  onAdd: () => void;
  disabled: boolean;
  /** Whether the list is empty, so that nothing can be selected. */
  isNullScreen: boolean;
};

/** The header of the tabs with lists. */
export const MealTabsHeader = ({ onClose, onAdd, disabled, isNullScreen }: Props) => (
  <Header
    {...buildHeaderProps({
      headerTransparent: true,
      headerTitleReplaceable: false,
      statusBarColor: black,
      headerTitle: <CalendarBubble />,
      headerLeft: <CloseButton onPress={onClose} style={styles.close} />,
      headerRight: !isNullScreen && (
        <PureButton
          disabled={disabled}
          onPress={onAdd}
          style={styles.log}
          testID={TEST_ID.MEAL_TABS.LOG_MEAL}
          text={strings.navbar.log}
          textColor={disabled ? whiteDisabled : white}
          textSize={system.isIOS ? 17 : 20}
          textWeight="bold"
        />
      ),
    })}
  />
);

const { black, white, whiteDisabled } = colorTable.colors;

const styles = StyleSheet.create({ close: { tintColor: white }, log: { lineHeight: 36 } });
