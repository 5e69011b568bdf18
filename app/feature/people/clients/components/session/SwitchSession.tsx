import { Portal } from '@gorhom/portal';
import { useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { FadeOut } from 'react-native-reanimated';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import {
  CLOSE_CLIENT_SESSION,
  HIDE_SWITCH_SESSION_VIEW,
  OPEN_CLIENT_SESSION,
  switchEvents,
} from '@/feature/people/clients/switchEvents';
import { useAnnouncement } from '@/platform/screenReader/useAnnouncement';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The account that the app is switching to. `undefined` if it isn't switching. */
let shown: 'client' | 'trainer' | undefined;

/**
 * Subscribes to the switch events. They update the cover synchronously, so that it is visible before the screens below it
 * change.
 */
const follow = (onChange: () => void) => {
  const show = (event: string, next: typeof shown) =>
    switchEvents.addListener(event, () => {
      shown = next;
      onChange();
    });
  const subscriptions = [
    show(OPEN_CLIENT_SESSION, 'client'),
    show(CLOSE_CLIENT_SESSION, 'trainer'),
    show(HIDE_SWITCH_SESSION_VIEW, undefined),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
};

export const getSessionProgress = ({ session }: RootState) => session.inProgress ?? false;

/** Covers the whole screen while the app switches between the trainer's account and a client's. */
export const SwitchSession = () => {
  const isLoading = useAppSelector(getSessionProgress);
  const who = useSyncExternalStore(follow, () => shown);
  const userId = useAppSelector((state) => (who === 'client' && state.session.cachedUserId) || User.id(state, true));
  const profile = useAppSelector((state) => User.profile(state, userId));
  useAnnouncement(who && User.userName(profile), 'high');
  return (
    <Portal>
      <FullScreenLoader inProgress={isLoading} />
      {who && (
        <Animated.View accessibilityLiveRegion="polite" exiting={FadeOut.duration(250)} style={styles.cover}>
          <ProfilePicture profileIconUrl={profile.profileIconUrl} size={ProfilePicture.Size.Profile} />
          <AnimatedLabel style={styles.name}>{User.userName(profile)}</AnimatedLabel>
        </Animated.View>
      )}
    </Portal>
  );
};

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colorTable.colors.white,
  },
  name: { marginTop: 16, fontSize: 22, fontWeight: 'bold', color: colorTable.colors.dark },
});
