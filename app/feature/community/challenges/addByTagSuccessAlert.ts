import { strings } from '@/core/strings/strings';
import type { AddByTagResult } from '@/feature/community/challenges/types';
import { alert } from '@/platform/alert/alert';

/** Shows how many clients were added by tag, and why others weren't. */
export const addByTagSuccessAlert = (result: AddByTagResult) => {
  const texts = strings.groupChallenges.addParticipantsByTag.alert;
  const message = [
    texts.addedMessage(result.addedToChallengeCount),
    texts.noAccessMessage(result.noAccessCount),
    texts.alreadyInChallengeMessage(result.alreadyInChallengeCount),
    texts.overTheLimitCount(result.overTheLimitCount),
    texts.noAccessToUserGroupMessage(result.noAccessToUserGroupCount),
  ].join('');
  alert.show({ title: '', message, buttons: [{ text: strings.dialogs.ok }] });
};
