import { View } from 'react-native';
import { useTalkingHeadHeight } from '@/feature/community/chatHead/components/useTalkingHeadHeight';

/** The last thing in what is scrolled, so that the chat head covers none of it. */
export const TalkingHeadHeight = () => <View style={{ height: useTalkingHeadHeight() }} />;
