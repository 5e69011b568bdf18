import { useContext, useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { hideChatHead, releaseChatHead } from '@/feature/community/chatHead/actions';
import { HeadHiders } from '@/feature/community/chatHead/hiders';

/** Hides the chat head while this component is mounted. Renders nothing. */
export const HideTalkingHead = () => {
  const dispatch = useDispatch();
  const setHiders = useContext(HeadHiders);
  useEffect(() => {
    dispatch(hideChatHead());
    setHiders((count) => count + 1);
    return () => {
      dispatch(releaseChatHead());
      setHiders((count) => count - 1);
    };
  }, [dispatch, setHiders]);
  return null;
};
