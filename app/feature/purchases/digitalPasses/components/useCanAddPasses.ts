import { useEffect, useState } from 'react';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { wallet } from '@/platform/wallet/wallet';

/** Whether the club allows its passes in wallets and this phone has a wallet. */
export const useCanAddPasses = () => {
  const isAllowed = useAppSelector(Group.isAddToWalletAllowed);
  const [isPossible, setPossible] = useState(false);
  useEffect(() => {
    // If the check fails, the phone has no wallet.
    wallet.canAddPasses().then(setPossible, () => undefined);
  }, []);
  return isAllowed && isPossible;
};
