import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { headerEvents, NEW_MESSAGE_COMPOSE } from '@/common/navigation/headerEvents';
import { openNewMessageCompose } from '@/feature/community/messenger/actions/compose';
import { TrainerThreads } from '@/feature/community/messenger/components/threadList/TrainerThreads';

/** The tab with a trainer's messages. A button in the header opens a new message. */
export const MessengerTab = () => {
  const dispatch = useDispatch();
  useEffect(() => {
    const listener = headerEvents.addListener(NEW_MESSAGE_COMPOSE, () => dispatch(openNewMessageCompose()));
    return () => listener.remove();
  }, [dispatch]);
  return <TrainerThreads />;
};
