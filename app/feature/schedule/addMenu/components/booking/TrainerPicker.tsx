import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { submenuClose } from '@/feature/schedule/addMenu/actions';
import { SubMenuAnimatedContainer } from '@/feature/schedule/addMenu/components/mainMenu/SubMenuAnimatedContainer';
import { isTrainerPickerDataType } from '@/feature/schedule/addMenu/pageData';
import { shownPage } from '@/feature/schedule/addMenu/selectors';
import type { MenuPageProps } from '@/feature/schedule/addMenu/types';
import { setTrainerForAppointmentType } from '@/feature/schedule/appointments/actions';
import { buildTrainerKey } from '@/feature/schedule/appointments/components/booking/clubTrainer';
import { getAssociatedAppointment } from '@/feature/schedule/appointments/selectors';
import type { ClubTrainer } from '@/feature/schedule/appointments/types';
import { getExternalApplicationID } from '@/feature/schedule/classes/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { FlatList } from '@/ui/screen/FlatList';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Lets the member choose the trainer for a club appointment. */
export const TrainerPicker = ({ menuLayout }: MenuPageProps) => {
  const dispatch = useDispatch();
  const data = useAppSelector(shownPage)?.data;
  const { appointmentTypeID, levelID } = isTrainerPickerDataType(data) ? data : { appointmentTypeID: '', levelID: '' };
  const type = useAppSelector(getAssociatedAppointment(appointmentTypeID, levelID));
  const key = buildTrainerKey(useAppSelector(getExternalApplicationID), appointmentTypeID, levelID);
  const pick = (trainer: ClubTrainer) => {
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
