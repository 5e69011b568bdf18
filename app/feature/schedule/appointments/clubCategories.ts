import { strings } from '@/core/strings/strings';
import type { AppointmentSection, AssociatedAppointment, CustomCategory } from '@/feature/schedule/appointments/types';

type Offer = { customCategories: CustomCategory[]; appointments: AssociatedAppointment[] };

/**
 * Groups a club's appointment types under the club's own categories, which are sorted by name. Types without a
 * category come last, except those that are already in a category at another level.
 */
export const groupAppointmentsByCategory = ({ customCategories, appointments }: Offer): AppointmentSection[] => {
  const sections = customCategories
    .map(({ categoryId, categoryName }) => ({
      title: categoryName,
      data: appointments.filter((one) => one.customCategories?.some((category) => category.categoryId === categoryId)),
    }))
    .filter(({ data }) => data.length)
    .sort((one, other) => one.title.localeCompare(other.title));
  const placed = new Set(sections.flatMap(({ data }) => data.map((one) => one.externalAppointmentTypeID)));
  const others = appointments.filter((one) => !placed.has(one.externalAppointmentTypeID));
  return others.length ? [...sections, { title: strings.appt.others, data: others }] : sections;
};
