import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { customLinkImages } from '@/feature/home/customLinks/images';
import type { CustomLink } from '@/feature/home/customLinks/types';
import { getLinkTitle, useOpenCustomLink } from '@/feature/home/customLinks/useOpenCustomLink';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A link on the home screen: a tile in the redesigned look, an icon with a title in the classic look. */
export const DashboardShortcutItem = ({ customLink }: { customLink: CustomLink }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const tintColor = getButtonLinkTextColor(useTheme());
  return (
    <Touchable
      accessibilityRole="link"
      onPress={useOpenCustomLink(customLink)}
      style={allowTotalRedesign ? styles.tile : styles.cell}
    >
      <View style={!allowTotalRedesign && styles.disc}>
        <Image
          source={customLinkImages[customLink.icon ?? ''] ?? customLinkImages.default}
          style={[styles.picture, { tintColor }]}
        />
      </View>
      <AnimatedLabel numberOfLines={2} style={styles.title}>
        {getLinkTitle(customLink)}
      </AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  tile: {
    width: 112,
    minHeight: 104,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.gray[400],
  },
  cell: { alignItems: 'center', gap: 6, paddingVertical: 8, paddingHorizontal: 4 },
  disc: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: colors.gray[200],
  },
  picture: { width: 28, height: 28 },
  title: { fontSize: 13, lineHeight: 17, textAlign: 'center', color: colors.neutral[500] },
});
