import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useAppSelector } from '@/core/store/select';
import { ClassTimeAndDuration } from '@/feature/schedule/classes/components/row/ClassTimeAndDuration';
import { ClassTitleAndDescription } from '@/feature/schedule/classes/components/row/ClassTitleAndDescription';
import { ClassVacancy } from '@/feature/schedule/classes/components/row/ClassVacancy';
import { getInstructorName } from '@/feature/schedule/classes/rules';
import { getClassStartTime } from '@/feature/schedule/classes/times';
import { openClassOfferingDetail } from '@/feature/schedule/classOffering/actions';
import { SeeAllClassListItemButton } from '@/feature/schedule/classOffering/components/seeAll/SeeAllClassListItemButton';
import { getClassStatus } from '@/feature/schedule/classOffering/rules';
import { getBookingWindow, getClassDetailByID } from '@/feature/schedule/classOffering/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** A row in the list of all classes that clients can book with their trainers. */
export const ClassItem = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const offering = useAppSelector(getClassDetailByID(id));
  const bookingWindow = useAppSelector(getBookingWindow);
  const { allowTotalRedesign } = useFeatureFlags();
  if (!offering) return null;
  const open = () => dispatch(openClassOfferingDetail(id));
  const status = getClassStatus(offering, bookingWindow);
  const { appointmentType, attendentsCount, location, organizer } = offering;
  const [startDate, endDate] = [offering.startDate, offering.endDate].map((time) =>
    getAPIFormattedDateTime(time, true),
  );
  return (
    <Touchable
      onPress={open}
      style={styles.row}
      testID={getTestID(TEST_ID.CLASS_OFFERING.LIST_ITEM, getClassStartTime(startDate))}
    >
      <ClassTimeAndDuration endDate={endDate} startDate={startDate} />
      <ClassTitleAndDescription
        item={offering}
        locationName={location?.name}
        organizerName={getInstructorName(`${organizer.firstName} ${organizer.lastName}`.trim())}
        title={appointmentType.name}
      />
      <View>
        <ClassVacancy
          attendent={attendentsCount}
          classBookingStatus={allowTotalRedesign ? status : undefined}
          vacancy={appointmentType.numberOfAttendees ?? 0}
        />
        {!allowTotalRedesign && <SeeAllClassListItemButton classStatus={status} onItemPress={open} />}
      </View>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 80, paddingHorizontal: 16, paddingVertical: 8 },
});
