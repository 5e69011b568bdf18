import type { ReactNode } from 'react';
import { failureOf, isFinal, NoContent, type NoContentProps } from '@/ui/loading/NoContent';

type Props<Value> = NoContentProps & {
  /** What was loaded. Nothing, or a list without items, counts as empty. */
  data: Value | null | undefined;
  children: (data: Value) => ReactNode;
};

/**
 * Shows what was loaded, or why there is nothing to show:
 *
 *     const { data, fetchStatus } = useAppSelector(({ purchases }) => purchases);
 *     <Loadable data={data} onRetry={() => dispatch(loadPurchase(id))} status={fetchStatus}>
 *       {(purchase) => <Receipt {...purchase} />}
 *     </Loadable>
 *
 * What is there stays while it is loaded anew, and when that fails; it goes when the server says that it is gone or isn't
 * for this user any longer. Both looks are served.
 */
export const Loadable = <Value,>({ data, children, ...rest }: Props<Value>) => {
  const isEmpty = data === null || data === undefined || (Array.isArray(data) && !data.length);
  return isEmpty || isFinal(failureOf(rest.status)) ? <NoContent {...rest} /> : children(data);
};
