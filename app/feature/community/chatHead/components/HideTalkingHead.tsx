import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { hideChatHead, releaseChatHead } from '@/feature/community/chatHead/actions';

/** Draws nothing. As long as it is there, the chat head isn't. */
export const HideTalkingHead = () => {
  const dispatch = useDispatch();
  useEffect(() => {
    dispatch(hideChatHead());
    return () => {
      dispatch(releaseChatHead());
    };
  }, [dispatch]);
  return null;
};
