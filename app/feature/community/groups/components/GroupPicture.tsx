import { Image } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { findGroupGlyph, findGroupIcon } from '@/feature/community/groups/groupIcons';
import { Icon } from '@/ui/images/icon/Icon';

/** A group's icon, in the classic or the redesigned look. `icon` is the key that is stored with the group. */
export const GroupPicture = ({ icon, size }: { icon?: string; size: number }) =>
  useFeatureFlags().allowTotalRedesign ? (
    <Icon icon={findGroupGlyph(icon)} size={size} />
  ) : (
    <Image resizeMode="contain" source={findGroupIcon(icon).icon} style={{ width: size, height: size }} />
  );
