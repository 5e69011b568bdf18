import type { ComponentProps, ReactNode } from 'react';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import type { useRecurringServiceDetails } from '@/feature/purchases/recurringServices/useRecurringServiceDetails';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = {
  service: ReturnType<typeof useRecurringServiceDetails>;
  title: string;
  children: ReactNode;
} & Pick<ComponentProps<typeof MembershipFrame>, 'button' | 'isUnsaved'>;

/** The layout of the screens for one service. Its content is shown when the service is loaded. */
export const ServiceFrame = ({
  service: { details, hasFailed, inProgress, load },
  button,
  children,
  ...frame
}: Props) => (
  <MembershipFrame {...frame} button={details && button} isBusy={inProgress}>
    {details && children}
    {hasFailed && <NullScreen onRetry={load} type={NullScreen.Type.SomethingWentWrong} />}
  </MembershipFrame>
);
