import { useDispatch, useStore } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { appConstants } from '@/core/server/constants';
import type { RootState } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import type { LabelProps } from '@/ui/text/AnimatedLabel';
import { HyperLinkLabel } from '@/ui/text/HyperLinkLabel';

type Props = Pick<LabelProps, 'style' | 'testID'> & { text: string };

/** A text with links that can be opened. */
export const HyperLinkParser = ({ text, ...rest }: Props) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const count = (address: string) => {
    if (!address.includes(appConstants.MFPUpsellCodeBaseURL)) return;
    const userType = User.isTrainer(getState()) ? 'trainer' : 'client';
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MFP_UPSELL_UPGRADE, { from: 'messenger', userType }));
  };
  return (
    <HyperLinkLabel linkDefault linkStyle={{ color: colorTable.colors.lightBlue }} onLinkOpened={count} {...rest}>
      {text}
    </HyperLinkLabel>
  );
};
