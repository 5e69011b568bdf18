/*
 * Lists the trainers of one appointment type and level in a submenu of the add menu. The ids come
 * from the data of the shown page, and with them a selector finds the appointment and its
 * trainers. A tap stores the chosen trainer under a key built from the same ids, and then closes
 * the submenu.
 */
import { FlatList, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { submenuClose } from '@/feature/addMenu/actions';
import { buildTrainerKey } from '@/feature/addMenu/components/booking/clubTrainer';
import { SubMenuAnimatedContainer } from '@/feature/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { isTrainerPickerDataType } from '@/feature/addMenu/pageData';
import type { MenuPageProps } from '@/feature/addMenu/pages';
import { shownPage } from '@/feature/addMenu/selectors';
import { setTrainerForAppointmentType } from '@/feature/appointments/actions';
import { getAssociatedAppointment } from '@/feature/appointments/selectors';
import type { ClubTrainer } from '@/feature/appointments/types';
import { getExternalApplicationID } from '@/feature/classes/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/profilePicture/ProfilePicture';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Who gives an appointment of the club. */
export const TrainerPicker = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const data = useAppSelector(shownPage)?.data;
  // The page's data can be missing or belong to another kind of page. The fallback ids let the
  // hooks below run in every render, as React requires.
  const { appointmentTypeID, levelID } = isTrainerPickerDataType(data) ? data : { appointmentTypeID: '', levelID: '' };
  const type = useAppSelector(getAssociatedAppointment(appointmentTypeID, levelID));
  // The key must be built from the same three parts wherever the choice is read, or the chosen
  // trainer isn't found.
  const key = buildTrainerKey(useAppSelector(getExternalApplicationID), appointmentTypeID, levelID);
  const pick = (trainer: ClubTrainer) => {
    // The choice is stored before the submenu closes, so what appears next can already use it.
    dispatch(setTrainerForAppointmentType(key, trainer));
    dispatch(submenuClose());
  };
  return (
    <SubMenuAnimatedContainer menuLayout={menuLayout}>
      <FlatList
        data={type?.trainers}
        keyExtractor={({ trainerID }) => String(trainerID)}
        renderItem={({ item }) => (
          <Touchable onPress={() => pick(item)} style={styles.row}>
            <ProfilePicture profileIconUrl={item.profileIconUrl} size={ProfilePicture.Size.ExtraMedium} />
            <AnimatedLabel numberOfLines={2} style={styles.name}>
              {item.name}
            </AnimatedLabel>
          </Touchable>
        )}
      />
    </SubMenuAnimatedContainer>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 64, paddingHorizontal: 16 },
  name: { flex: 1, marginLeft: 16, color: colorTable.colors.white, fontSize: 18 },
});
