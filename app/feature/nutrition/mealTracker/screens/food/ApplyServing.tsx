import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLeaveScreen } from '@/common/navigation/useLeaveScreen';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFoodSelectedServing } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { useOwnSelection } from '@/feature/nutrition/mealTracker/useOwnSelection';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';

type Props = { foodId: number; disabled: boolean; onApply: () => void; children: ReactNode };

/** The layout of a screen that changes the serving of a food in a meal. */
export const ApplyServing = ({ foodId, disabled, onApply, children }: Props) => {
  const chosen = useAppSelector(getFoodSelectedServing(foodId));
  const [begun] = useState(chosen);
  const isChanged = chosen?.amount !== begun?.amount || chosen?.name !== begun?.name;
  useOwnSelection();
  const leave = useLeaveScreen();
  useUnsaved(() => isChanged);
  useWayOut(leave, isChanged);
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <BackButton />,
          headerRight: <PrimaryText disabled={disabled} onPress={onApply} text={strings.navbar.apply} />,
        })}
      />
      {children}
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
