/*
 * Shows the signed-in user's picture, name and, where there is one, email address, above a button
 * that signs out. The user comes from the store, the background from the theme and the button's
 * design from a feature flag. Signing out is left entirely to the hook.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ProfilePicture } from '@/feature/messenger/components/ProfilePicture';
import { useSignOut } from '@/feature/more/useSignOut';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { XolStyledButton } from '@/ui/buttonsReimagine/XolStyledButton';
import { TEST_ID } from '@/ui/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Who is signed in, and the way out. */
export const MoreTab = () => {
  const { backgroundColor } = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  // The id and the profile are read from the same state, so they belong together even when the
  // user changes.
  const user = useAppSelector((state) => User.profile(state, User.id(state, true)));
  const signOut = useSignOut();
  // Both buttons take the same props here. If the flag changes, React mounts the other one anew.
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <ScrollView contentContainerStyle={styles.content} style={{ backgroundColor }}>
      <ProfilePicture profileIconUrl={User.userImageUrl(user)} size={ProfilePicture.Size.Profile} />
      <AnimatedLabel style={styles.name}>{User.userName(user)}</AnimatedLabel>
      {!!user.email && <AnimatedLabel style={styles.email}>{user.email}</AnimatedLabel>}
      <Button
        buttonStyle={styles.button}
        onPress={signOut}
        testID={TEST_ID.MORE_SCREEN.SIGN_OUT}
        text={strings.moreMenu.signOut}
      />
    </ScrollView>
  );
};

/**
 * Read once when the module loads, so these text colours do not follow the theme as the background
 * does.
 */
const { dark, gray3 } = colorTable.colors;

/**
 * The side padding takes 48 in all: a width of 320 leaves a button of 272, while 430 would leave
 * 382 and is capped at 343.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', paddingVertical: 48, paddingHorizontal: 24 },
  name: { marginTop: 20, color: dark, fontSize: 22, fontWeight: '700', textAlign: 'center' },
  email: { marginTop: 4, color: gray3, fontSize: 15, textAlign: 'center' },
  button: { width: '100%', maxWidth: 343, marginTop: 40 },
});
