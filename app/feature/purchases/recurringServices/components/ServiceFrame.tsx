import type { ComponentProps, ReactNode } from 'react';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import type { useRecurringServiceDetails } from '@/feature/purchases/recurringServices/useRecurringServiceDetails';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = {
  service: ReturnType<typeof useRecurringServiceDetails>;
  title: string;
  button?: ComponentProps<typeof MembershipFrame>['button'];
  children: ReactNode;
};

/** A screen about one service, once that is known. */
export const ServiceFrame = ({ service: { details, hasFailed, inProgress, load }, title, button, children }: Props) => (
  <MembershipFrame button={details && button} isBusy={inProgress} title={title}>
    {details && children}
    {hasFailed && <NullScreen onRetry={load} type={NullScreen.Type.SomethingWentWrong} />}
  </MembershipFrame>
);
