import { memo } from 'react';
import { useAppSelector } from '@/core/store/select';
import { AccomplishmentPanel } from '@/feature/progress/accomplishments/components/AccomplishmentPanel';

/** A row of what the user in view has accomplished. The first of a day has its date above it. */
export const DashboardAccomplishment = memo(({ id }: { id: number }) => {
  // Each on its own, so that a further page draws none of the rows anew.
  const record = useAppSelector(({ clientDashboard }) => clientDashboard.accomplishments.byId[id]);
  const formattedDate = useAppSelector(
    ({ clientDashboard }) => clientDashboard.accomplishments.formattedDateById?.[id],
  );
  const showSection = useAppSelector(
    ({ clientDashboard }) => clientDashboard.accomplishments.itemsWithDateSection[id] ?? false,
  );
  return record && <AccomplishmentPanel formattedDate={formattedDate} record={record} showSection={showSection} />;
});
