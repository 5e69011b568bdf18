import { colors } from '@/common/theme/colors';
import { AppointmentBrandedTileWrapper } from '@/feature/schedule/appointments/components/upcoming/AppointmentBrandedTileWrapper';
import { AppointmentTile, type TileProps } from '@/feature/schedule/appointments/components/upcoming/AppointmentTile';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** A tile for an appointment type that has a picture. */
export const UpcomingAppointmentWithImageItemReimagine = ({
  appointmentImage,
  ...props
}: TileProps & { appointmentImage: string }) => (
  <AppointmentBrandedTileWrapper
    onPress={props.onPress}
    testID={TEST_ID.DASHBOARD.UPCOMING_APPOINTMENTS_LIST_ITEM_BOOK}
    uri={appointmentImage}
  >
    <AppointmentTile {...props} color={colors.white} />
  </AppointmentBrandedTileWrapper>
);
