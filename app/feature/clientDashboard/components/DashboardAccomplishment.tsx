import { useAppSelector } from '@/core/store/select';
import { AccomplishmentPanel } from '@/feature/accomplishments/components/AccomplishmentPanel';

/** A row of what the user in view has accomplished. The first of a day has its date above it. */
export const DashboardAccomplishment = ({ id }: { id: number }) => {
  const feed = useAppSelector(({ clientDashboard }) => clientDashboard.accomplishments);
  const record = feed.byId[id];
  return (
    record && (
      <AccomplishmentPanel
        formattedDate={feed.formattedDateById?.[id]}
        record={record}
        showSection={feed.itemsWithDateSection[id]}
      />
    )
  );
};
