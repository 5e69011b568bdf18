import { useState } from 'react';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateBack } from '@/common/navigation/actions';
import * as Units from '@/common/units/units';
import { setDeviceTimezone } from '@/common/user/actions';
import { saveUserProfile } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { UserProfile } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { findDeviceTimezone } from '@/feature/people/myProfile/deviceTimezone';
import { findInvalid, findLocked, type ProfileField, toForm, toUpdate } from '@/feature/people/myProfile/form';
import { alert } from '@/platform/alert/alert';
import { useEditor } from '@/ui/form/useEditor';

const texts = strings.moreMenu;

/** The state of the profile form, for the current user or for a client. */
export const useProfileForm = (profile: UserProfile & { id: number }, clientId?: number) => {
  const dispatch = useDispatch();
  const { id } = profile;
  const isTrainer = useAppSelector(User.isTrainer);
  const { permission, addons } = useAppSelector(Group.settings) ?? {};
  const isInClubSystem = useAppSelector(Group.isXolReferralEnabled);
  const { unitBodystats } = useAppSelector(Units.units);
  const [deviceZone] = useState(findDeviceTimezone);
  const wantsDeviceZone = useAppSelector(({ user }) => user.deviceTimezone);

  const locked = findLocked({
    isTrainer,
    allowManageClient: permission?.allowManageClient === true,
    allowEditProfile: profile.allowEditProfile === true,
    disabledFields: permission?.allowManageClientDisableFieldType,
  });
  const { values, change, isSaving, save, leave } = useEditor({
    name: 'profile',
    id,
    record: toForm(profile),
    onSave: (edit) => {
      if (findInvalid(profile, edit.values, isInClubSystem, locked).length) {
        alert.show({ title: texts.missingOrInvalidInfo, message: texts.checkHighlightedFields });
        return;
      }
      const update = toUpdate(profile, edit.values, edit.changes);
      const isChanged = Object.keys(update).length > 1;
      dispatch(isChanged ? saveUserProfile(id, update, unitBodystats) : navigateBack());
    },
  });
  const invalid = findInvalid(profile, values, isInClubSystem, locked);
  // True if the profile uses the device's time zone. The setting alone isn't enough: it is saved at once, but the
  // time zone is saved with the form, which the user may have discarded.
  const followsDevice = wantsDeviceZone && deviceZone !== undefined && deviceZone.id === values.timezone;

  const followDevice = (isOn: boolean) => {
    dispatch(setDeviceTimezone(isOn));
    if (!isOn) return;
    if (deviceZone) change({ timezone: deviceZone.id });
    else alert.show({ title: texts.couldFindDeviceTimeZone, message: texts.setTimeZoneManually });
  };

  /** Selecting a time zone by hand stops following the device's time zone. */
  const chooseTimezone = (timezone: number) => {
    if (!clientId && wantsDeviceZone) dispatch(setDeviceTimezone(false));
    change({ timezone });
  };

  return {
    values,
    change,
    save,
    leave,
    isSaving,
    isTrainer,
    isOwn: !clientId,
    hasMovementScreen: addons?.fms === true,
    hasClubApp: addons?.clubApp?.enabled === true,
    isCityNeeded: isInClubSystem,
    unitBodystats,
    isEditable: (field: ProfileField) => !locked.includes(field),
    isValid: (field: ProfileField) => !invalid.includes(field),
    followsDevice,
    followDevice,
    chooseTimezone,
  };
};
export type ProfileFormHandle = ReturnType<typeof useProfileForm>;
