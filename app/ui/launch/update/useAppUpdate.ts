import { useEffect, useEffectEvent } from 'react';
import * as Group from '@/common/group/selectors';
import { compareVersions } from '@/core/appUpdate/compareVersions';
import { AppUpdateVersionSourceTypes } from '@/core/appUpdate/types';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import type { AlertButton } from '@/platform/alert/types';
import { opensApps } from '@/platform/links/links';
import { system } from '@/platform/system/system';

const { NoAction, VersionUpdateNotify } = AppUpdateVersionSourceTypes;

/**
 * Tells the user about a newer version when the settings of the business have been loaded. These settings decide whether the
 * user may skip the update.
 */
export const useAppUpdate = () => {
  const loading = useAppSelector((state) => state.appUpdate.loading);
  const action = useAppSelector(Group.getAppVersionUpdateAction);
  const latest = useAppSelector(system.isIOS ? Group.getLatestIOSVersion : Group.getLatestAndroidVersion);
  const link = useAppSelector(system.isIOS ? Group.getIOSLink : Group.getAndroidLink);

  const offerUpdate = useEffectEvent(() => {
    // In a browser the app is always up to date.
    if (!opensApps || action === NoAction || !latest || !compareVersions(system.appVersion, latest)) return;
    const { title, description, updateButton, cancelButton } = strings.appUpdateAlert;
    const buttons: AlertButton[] = [{ text: updateButton, onPress: () => externalLinks.openApp(link) }];
    if (action === VersionUpdateNotify) buttons.push({ text: cancelButton, style: 'cancel' });
    alert.show({ title, message: description, buttons });
  });
  useEffect(() => {
    if (loading) offerUpdate();
  }, [loading]);
};
