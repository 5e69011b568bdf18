import { useContext } from 'react';
import { View } from 'react-native';
import { FloatingRoom } from '@/ui/screen/useScroller';

/**
 * The last thing in content that scrolls in a way of its own, so that the chat head covers none of it. The scrollers of
 * `ui/screen/` leave that room by themselves, and in them this takes none.
 */
export const TalkingHeadHeight = () => <View style={{ height: useContext(FloatingRoom) }} />;
