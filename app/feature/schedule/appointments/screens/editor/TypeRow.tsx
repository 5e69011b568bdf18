import { strings } from '@/core/strings/strings';
import { appointmentBadgeImages } from '@/feature/schedule/appointments/images';
import { getInternalEventCategory, isPaidSession, isVirtualAppointment } from '@/feature/schedule/appointments/rules';
import type { AppointmentType, EventCategory } from '@/feature/schedule/appointments/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { OptionRow } from '@/ui/list/OptionRow';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { deletedType, selectType, type: title } = strings.appointmentStrings.editor;
const { paidSession, virtual, selfBooking } = appointmentBadgeImages;

const getBadges = (type: AppointmentType) => [
  ...(isPaidSession(type) ? [paidSession] : []),
  ...(isVirtualAppointment(type) ? [virtual] : []),
  ...(type.isPrivate ? [] : [selfBooking]),
];

type Props = {
  type?: AppointmentType;
  types: AppointmentType[];
  eventCategory?: EventCategory;
  onChange?: (type: AppointmentType) => void;
};

/** The type of the appointment. It can be selected only for a new appointment. */
export const TypeRow = ({ type, types, eventCategory, onChange }: Props) => {
  const text = type?.isActive ? type.name : deletedType(type?.name ?? '');
  const choose = buildActionSheet(
    types.map((one) => ({ option: one.name, rightIcon: getBadges(one), action: () => onChange?.(one) })),
    useActionSheet(),
    selectType[getInternalEventCategory(eventCategory)],
    text,
  );
  return <OptionRow onPress={onChange && choose} testID={TEST_ID.APPOINTMENTS.TYPE} title={title} value={text} />;
};
