import { useState } from 'react';
import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { goToSelfFreezeConfirmation } from '@/feature/purchases/membership/actions';
import { MembershipPlanInfo } from '@/feature/purchases/membership/components/leave/MembershipPlanInfo';
import { PickerItem } from '@/feature/purchases/membership/components/leave/PickerItem';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { actionSheetDurationTitle, freezeDurationSteps } from '@/feature/purchases/membership/freeze';
import { getMembership, selfFreezeDetails } from '@/feature/purchases/membership/selectors';
import type { FreezeReason } from '@/feature/purchases/membership/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

const { freeze: texts, moreMenu } = strings.membership;

/** Asks for the reason and the duration of a freeze. */
export const SelfFreezeMembershipScreen = () => {
  const dispatch = useDispatch();
  const membership = useAppSelector(getMembership);
  const details = useAppSelector(selfFreezeDetails);
  const [reason, setReason] = useState<FreezeReason>();
  const [duration, setDuration] = useState<number>();
  const goOn = () => {
    if (reason && duration) dispatch(goToSelfFreezeConfirmation(String(duration), reason));
  };
  return (
    <MembershipFrame
      button={{ text: texts.next, onPress: goOn, disabled: !reason || !duration }}
      isUnsaved={reason !== undefined || duration !== undefined}
      title={moreMenu.freeze}
    >
      {membership && details && (
        <>
          <MembershipPlanInfo details={details} membership={membership} />
          <View>
            <PickerItem
              chosen={reason}
              label={texts.reason}
              nameOf={({ name }) => name}
              onChoose={setReason}
              prompt={texts.select}
              testID={TEST_ID.MEMBERSHIP.OPEN_PICKER}
              values={details.freezeReasons}
            />
            <PickerItem
              chosen={duration}
              label={actionSheetDurationTitle(details.paymentFrequency)}
              nameOf={(count) => freezeDurationSteps(count, details.paymentFrequency)}
              onChoose={setDuration}
              prompt={texts.select}
              testID={TEST_ID.MEMBERSHIP.OPEN_PICKER}
              values={details.freezeDurations}
            />
          </View>
        </>
      )}
    </MembershipFrame>
  );
};
