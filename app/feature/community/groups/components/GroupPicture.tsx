import { Image } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { findGroupGlyph, findGroupIcon } from '@/feature/community/groups/groupIcons';
import { Icon } from '@/ui/images/icon/Icon';

/** A group's icon, in either look. `icon` is the key that the group keeps. */
export const GroupPicture = ({ icon, size }: { icon?: string; size: number }) =>
  useFeatureFlags().allowTotalRedesign ? (
    <Icon icon={findGroupGlyph(icon)} size={size} />
  ) : (
    <Image resizeMode="contain" source={findGroupIcon(icon).icon} style={{ width: size, height: size }} />
  );
