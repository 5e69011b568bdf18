/*
 * Shows the profile picture of a trainer from the store and requests a check of the profile when
 * the component mounts or the id changes.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { checkTrainerProfile } from '@/feature/community/messenger/actions/threads';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';

/** The trainer's photo, which appears once the trainer's profile has loaded. */
export const TrainerProfileImage = ({ trainerID }: { trainerID?: number }) => {
  const dispatch = useDispatch();
  // Without an id, or with 0, there is no lookup and the picture gets no URL.
  const url = useAppSelector((state) => (trainerID ? User.profileIconUrl(state, trainerID) : undefined));
  useEffect(() => {
    if (trainerID) dispatch(checkTrainerProfile(trainerID));
  }, [dispatch, trainerID]);
  return <ProfilePicture profileIconUrl={url} size={ProfilePicture.Size.TalkingHead} />;
};
