import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useAppSelector } from '@/core/store/select';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { getUri } from '@/feature/signIn/loginSequence/components/Onboarding';
import { Video } from '@/ui/video/Video';

/** Plays the introduction video for new users again. */
export const WatchGettingStartedVideo = () => {
  const dispatch = useDispatch();
  const leave = () => dispatch(navigateBack());
  return (
    <>
      <HideTalkingHead />
      <Video eventFrom="more" onExit={leave} onVideoEnd={leave} paused={false} videoUrl={useAppSelector(getUri)} />
    </>
  );
};
