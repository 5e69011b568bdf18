import { memo } from 'react';
import { useAppSelector } from '@/core/store/select';
import { AccomplishmentPanel } from '@/feature/progress/accomplishments/components/AccomplishmentPanel';

/** A row in the selected user's accomplishments. The first row of a day has the date above it. */
export const DashboardAccomplishment = memo(({ id }: { id: number }) => {
  // Each row selects its own data, so that a new page doesn't render the old rows again.
  const record = useAppSelector(({ clientDashboard }) => clientDashboard.accomplishments.byId[id]);
  const formattedDate = useAppSelector(
    ({ clientDashboard }) => clientDashboard.accomplishments.formattedDateById?.[id],
  );
  const showSection = useAppSelector(
    ({ clientDashboard }) => clientDashboard.accomplishments.itemsWithDateSection[id] ?? false,
  );
  return record && <AccomplishmentPanel formattedDate={formattedDate} record={record} showSection={showSection} />;
});
