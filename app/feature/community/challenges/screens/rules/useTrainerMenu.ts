import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { removeChallengeAdminAction, setChallengeAdminRoleAction } from '@/feature/community/challenges/actions';
import { ChallengeRole } from '@/feature/community/challenges/types';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const texts = strings.groupChallenges.rulesAndSettings;

/** Returns a function that opens a trainer's menu, in which a leader can change the trainer's role or remove the trainer. */
export const useTrainerMenu = (challengeID: number) => {
  const dispatch = useDispatch();
  const show = useActionSheet();
  return (userID: number, isLeader: boolean) => {
    const challengeRole = isLeader ? ChallengeRole.challengeTrainer : ChallengeRole.challengeLeader;
    buildActionSheet(
      [
        {
          option: isLeader ? texts.makeTrainer : texts.makeLeader,
          action: () => dispatch(setChallengeAdminRoleAction({ challengeID, userID, challengeRole })),
        },
        {
          option: texts.removeTrainer,
          action: () => dispatch(removeChallengeAdminAction({ challengeID, userID })),
          destructive: true,
        },
        { option: strings.moreMenu.cancel },
      ],
      show,
    )();
  };
};
