import { useEffect, useState } from 'react';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { wallet } from '@/platform/wallet/wallet';

/** Whether the club lets its passes into wallets, and the phone has one. */
export const useCanAddPasses = () => {
  const isAllowed = useAppSelector(Group.isAddToWalletAllowed);
  const [isPossible, setPossible] = useState(false);
  useEffect(() => {
    // A phone that can't say has none.
    wallet.canAddPasses().then(setPossible, () => undefined);
  }, []);
  return isAllowed && isPossible;
};
