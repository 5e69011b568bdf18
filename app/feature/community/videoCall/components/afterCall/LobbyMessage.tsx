/*
 * Lays out a message over the whole screen: a header with an optional close button, then the
 * picture, the texts and the children in a scrollable column. The state selects the texts and
 * decides about the close button, so callers only add what is special to them. While it's mounted,
 * it also changes the gesture option of the surrounding navigation screen, and it turns the
 * gesture off again when it unmounts.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { CloseCall } from '@/feature/community/videoCall/components/CloseCall';
import { LOBBY_STATE, type LobbyState } from '@/feature/community/videoCall/types';
import { useVideoRoom } from '@/feature/community/videoCall/videoRoomContext';
import { system } from '@/platform/system/system';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

/**
 * Messages in these states have no close button in the header. A state that isn't listed here gets
 * one, so a new state has to be added if its message shouldn't be closed that way.
 */
const withoutCloseIcon: LobbyState[] = [
  LOBBY_STATE.CONNECTING,
  LOBBY_STATE.CONNECTED,
  LOBBY_STATE.SESSION_ENDED,
  LOBBY_STATE.RATING_FEEDBACK,
  LOBBY_STATE.CALL_ENDED,
];
const shouldShowCloseIcon = (state: LobbyState) => !withoutCloseIcon.includes(state);

type Props = {
  state: LobbyState;
  /** Shown above the texts. */
  picture?: ReactNode;
  /**
   * The actions below the texts, such as buttons, stars or an input.
   */
  children?: ReactNode;
};

/** A message that is shown instead of the call, with the possible actions. */
export const LobbyMessage = ({ state, picture, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h4, p } = useTypographyVariants();
  const { exitVideoCall } = useVideoRoom();
  // Each state needs an entry in these strings, or reading the title fails. Empty or absent texts
  // are skipped below.
  const { title, description } = strings.videoCall.lobby[state];
  const navigation = useNavigation();
  // Lets the user close the message with a swipe, because some messages have no close button and iPhones have no back button. A
  // swipe never closes a running call.
  useEffect(() => {
    navigation.setOptions({ gestureEnabled: system.isIOS });
    // The option belongs to the screen and outlives this component. Without this reset, the swipe
    // would stay enabled when the call replaces the message.
    return () => navigation.setOptions({ gestureEnabled: false });
  }, [navigation]);
  const backgroundColor = allowTotalRedesign ? colors.neutral[500] : colorTable.colors.gray8;
  return (
    <View onAccessibilityEscape={exitVideoCall} style={[StyleSheet.absoluteFill, { backgroundColor }]}>
      <Header headerLeft={shouldShowCloseIcon(state) && <CloseCall />} headerTransparent hideCenter />
      <KeyboardAvoidingContainer>
        <ScrollView contentContainerStyle={styles.content}>
          {picture}
          {!!title && (
            <AnimatedLabel role="heading" style={styles.title} variant={h4}>
              {title}
            </AnimatedLabel>
          )}
          {!!description && (
            <AnimatedLabel style={styles.description} variant={p}>
              {description}
            </AnimatedLabel>
          )}
          {children}
        </ScrollView>
      </KeyboardAvoidingContainer>
    </View>
  );
};

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  title: { fontSize: 24, textAlign: 'center', color: colors.white },
  description: { fontSize: 16, textAlign: 'center', color: colors.white },
});
