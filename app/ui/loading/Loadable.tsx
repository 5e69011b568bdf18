import type { ReactNode } from 'react';
import { failureOf, isFinal, NoContent, type NoContentProps } from '@/ui/loading/NoContent';

type Props<Value> = NoContentProps & {
  /** The loaded data. `null`, `undefined` and an empty list count as empty. */
  data: Value | null | undefined;
  children: (data: Value) => ReactNode;
};

/**
 * Shows the loaded data, or the reason why there is none:
 *
 *     const { data, fetchStatus } = useAppSelector(({ purchases }) => purchases);
 *     <Loadable data={data} onRetry={() => dispatch(loadPurchase(id))} status={fetchStatus}>
 *       {(purchase) => <Receipt {...purchase} />}
 *     </Loadable>
 *
 * The data stays visible while it is reloaded, and if that fails. It disappears if the server reports that it was deleted, or
 * that the user has no access to it any more. Works in both looks.
 */
export const Loadable = <Value,>({ data, children, ...rest }: Props<Value>) => {
  const isEmpty = data === null || data === undefined || (Array.isArray(data) && !data.length);
  return isEmpty || isFinal(failureOf(rest.status)) ? <NoContent {...rest} /> : children(data);
};
