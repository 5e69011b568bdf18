import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { backTo } from '@/common/navigation/actions';
import { selectors } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

type Props = {
  /** The key under which the unfinished meal is stored. */
  entries: string;
  onLog: () => void;
  /** Whether there is nothing to log yet. */
  isEmpty?: boolean;
  /** Whether the meal is being logged. The user can close the form then, but not save it again. */
  disabled?: boolean;
};

const { cancelDialog, headerTitle } = strings.mealTrackerStrings.mealDetails;

/** The header of a new meal, with buttons to log or discard it. */
export const MealDetailsHeader = ({ entries, onLog, isEmpty = false, disabled = false }: Props) => {
  const dispatch = useDispatch();
  const discard = () => {
    const { Main, MealsScreen } = RouteNames;
    dispatch(backTo(selectors.isScreenInRoutes(MealsScreen)() ? MealsScreen : Main));
  };
  const ask = (onDiscard: () => void) =>
    alert.show({
      title: cancelDialog.title,
      message: cancelDialog.subtitle,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: strings.dialogs.discard, style: 'destructive', onPress: onDiscard },
      ],
      cancelable: false,
    });
  const leave = useUnsaved(() => true, { entries, ask });
  const close = () => {
    Keyboard.dismiss();
    leave(discard);
    return true;
  };
  return (
    <>
      <BackHardwareHandler onBack={close} />
      <Header
        {...buildHeaderProps({
          disabled,
          headerTitle,
          headerLeft: <CloseButton onPress={close} />,
          headerRight: <PrimaryText disabled={isEmpty} onPress={onLog} text={strings.navbar.log} />,
        })}
      />
    </>
  );
};
