import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { deleteChallengeAction, leaveChallengeAction } from '@/feature/community/challenges/actions';
import { challengeImages } from '@/feature/community/challenges/images';
import { isChallengeLeader } from '@/feature/community/challenges/selectors';
import { alert } from '@/platform/alert/alert';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const texts = strings.groupChallenges.rulesAndSettings;

/** Returns a function that opens the menu for leaving or deleting a challenge. */
export const useChallengeMenu = (challengeID: number) => {
  const dispatch = useDispatch();
  const isLeader = useAppSelector(isChallengeLeader(challengeID));
  const leave = () =>
    alert.show({
      title: texts.leavePrompt.title,
      // The message warns about losing points. Leaders have none, so they don't see it.
      message: isLeader ? '' : texts.leavePrompt.message,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: texts.leave, style: 'destructive', onPress: () => dispatch(leaveChallengeAction(challengeID)) },
      ],
    });
  const remove = () =>
    showDeleteAlert(
      () => dispatch(deleteChallengeAction(challengeID)),
      texts.deletePrompt.title,
      texts.deletePrompt.message,
    );
  return buildActionSheet(
    [
      { option: texts.leave, action: leave, leftIcon: [challengeImages.leaveChallenge] },
      { option: texts.delete, action: remove, destructive: true, hide: !isLeader },
      { option: strings.moreMenu.cancel },
    ],
    useActionSheet(),
  );
};
