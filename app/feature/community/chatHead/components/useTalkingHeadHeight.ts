import { useNavigation } from '@react-navigation/native';
import { useWindowDimensions } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';

/** How much room the chat head takes at the end of a screen's content. Nothing for who has none. */
export const useTalkingHeadHeight = () => {
  const navigation = useNavigation();
  const window = useWindowDimensions();
  const isClient = useAppSelector(User.isClient);
  const { height, position, offsetBottom = 0 } = useAppSelector(({ talkingHeadVisibility }) => talkingHeadVisibility);
  if (!isClient || !height) return 0;
  // The head stays as high as the tab bar would be, also where there is none.
  const below = navigation.getState()?.type === 'tab' ? 0 : window.height - position;
  return below + height - offsetBottom;
};
