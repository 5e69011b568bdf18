import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { useSignOut } from '@/feature/home/more/useSignOut';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { XolRemoveButton } from '@/ui/settings/reimagine/XolRemoveButton';
import type { SettingsSection } from '@/ui/settings/types';

const { signOut: text } = strings.moreMenu;

/** The button for signing out. */
export const useSignOutSection = (): SettingsSection => {
  const { allowTotalRedesign } = useFeatureFlags();
  const onPress = useSignOut();
  return {
    hideHeaderSection: true,
    data: [{ id: text }],
    renderItem: () => (
      <View style={styles.block}>
        <XolRemoveButton
          onPress={onPress}
          testID={TEST_ID.MORE_SCREEN.SIGN_OUT}
          text={allowTotalRedesign ? text.toUpperCase() : text}
        />
      </View>
    ),
  };
};

const styles = StyleSheet.create({ block: { marginTop: 24 } });
