import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useCallback, useEffect, useRef } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import { useAppSelector } from '@/core/store/select';
import { updateTalkingHeadPosition } from '@/feature/community/chatHead/actions';
import { useOrientation } from '@/ui/screen/orientation';

/**
 * Lifts the chat head over what lies at the bottom of a screen: it takes the place of the box that it stands in, unseen, and
 * the head's own box ends `padding` below its upper edge.
 */
export const TalkingHeadPosition = ({ padding = 0 }: { padding?: number }) => {
  const dispatch = useDispatch();
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const box = useRef<View>(null);
  /** Nothing for who has no chat head. */
  const position = useAppSelector(({ talkingHeadVisibility }) => talkingHeadVisibility.position);
  const isUpright = useOrientation() === 'PORTRAIT';
  // The screens below the one in front stay as they were, and have no say.
  const isActive = useIsFocused() && isUpright && position > 0;

  /** A screen that is covered while it is measured is nowhere, and its answer comes after it has let go of the head. */
  const isHolding = useRef(false);

  const place = useCallback(() => {
    if (!isActive) return;
    box.current?.measure((_x, _y, _width, _height, _pageX, pageY) => {
      if (!isHolding.current || pageY === undefined) return;
      // A screen that slides up lies one window lower until it stands.
      const top = pageY % Dimensions.get('window').height;
      dispatch(updateTalkingHeadPosition(top - position + padding));
    });
  }, [dispatch, isActive, padding, position]);

  useEffect(() => {
    if (!isActive) return;
    isHolding.current = true;
    place();
    // A screen that comes from below isn't in its place before.
    const stopListening = navigation.addListener('transitionEnd', place);
    return () => {
      isHolding.current = false;
      stopListening();
      dispatch(updateTalkingHeadPosition(0));
    };
  }, [dispatch, isActive, navigation, place]);

  return <View collapsable={false} onLayout={place} pointerEvents="none" ref={box} style={StyleSheet.absoluteFill} />;
};
