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
 * Place this inside a component that the chat head must not cover: it moves the chat head above the component. With `padding`,
 * the chat head may cover this much of the component's upper edge.
 */
export const TalkingHeadPosition = ({ padding = 0 }: { padding?: number }) => {
  const dispatch = useDispatch();
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  const box = useRef<View>(null);
  /** The position of the chat head's lower edge. 0 if the user has no chat head. */
  const position = useAppSelector(({ talkingHeadVisibility }) => talkingHeadVisibility.position);
  const isUpright = useOrientation() === 'PORTRAIT';
  // False for screens behind the one in front: they stay mounted, but must not move the chat head.
  const isActive = useIsFocused() && isUpright && position > 0;

  /**
   * False after this screen has released the chat head. The result of a measurement that is still running must then be ignored.
   */
  const isHolding = useRef(false);

  const place = useCallback(() => {
    if (!isActive) return;
    box.current?.measure((_x, _y, _width, _height, _pageX, pageY) => {
      if (!isHolding.current || pageY === undefined) return;
      // While a screen slides up, it is still one window height below its final position. The remainder of the division is the
      // final position.
      const top = pageY % Dimensions.get('window').height;
      dispatch(updateTalkingHeadPosition(top - position + padding));
    });
  }, [dispatch, isActive, padding, position]);

  useEffect(() => {
    if (!isActive) return;
    isHolding.current = true;
    place();
    // A screen that slides in reaches its place only at the end of the transition.
    const stopListening = navigation.addListener('transitionEnd', place);
    return () => {
      isHolding.current = false;
      stopListening();
      dispatch(updateTalkingHeadPosition(0));
    };
  }, [dispatch, isActive, navigation, place]);

  return <View collapsable={false} onLayout={place} pointerEvents="none" ref={box} style={StyleSheet.absoluteFill} />;
};
