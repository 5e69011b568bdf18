import { Keyboard } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { selectLocationAction } from '@/feature/schedule/classes/actions';
import { connectedLocations, getSelectedLocation } from '@/feature/schedule/classes/selectors';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

/** Returns the selected club, and a function that lets the user select another one. */
export const useClubFilter = () => {
  const dispatch = useDispatch();
  const showMenu = useActionSheet();
  const locations = useAppSelector(connectedLocations);
  const club = useAppSelector(getSelectedLocation);
  const chooseClub = () => {
    Keyboard.dismiss();
    buildActionSheet(
      locations.map((location) => ({
        option: location.locationName,
        action: () => dispatch(selectLocationAction(location)),
      })),
      showMenu,
      strings.appointmentTexts.xolAppointmentShare.locationPickerTitle,
      club?.locationName,
    )();
  };
  return { club, chooseClub };
};
