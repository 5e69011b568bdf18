/*
 * Turns each request to reload the settings into a service call, and its answer into actions that
 * store the settings first and then tell branding, listeners and extensions. The loading action
 * comes last, when the new settings are already in the store.
 */
import { from, mergeMap } from 'rxjs';
import { updateExtensionsConfig } from '@/common/extensions/actions';
import { getGroupSettings, loadingGroupSettings, updateGroupSettings } from '@/common/group/actions';
import { updateBranding } from '@/common/whiteLabel/actions';
import { groupSettingsChanged } from '@/core/appEvents/actions';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';

export const getSettingsEpic: Epic = (actions, { getState }, { groupService, User }) =>
  actions.pipe(
    ofType(getGroupSettings),
    mergeMap(() => {
      // With `true` this is the trainer's own id, even while a client's account is open.
      const userID = User.id(getState(), true);
      return groupService.getSettings$(User.groupID(getState())).pipe(
        mergeMap(({ data }) =>
          from([
            updateGroupSettings(userID, data),
            updateBranding(),
            groupSettingsChanged(),
            updateExtensionsConfig(data),
            loadingGroupSettings(true),
          ]),
        ),
        // The update prompt waits for this action, so emit it also after a failed request.
        catchFailure(loadingGroupSettings(true)),
      );
    }),
  );
