import type { UserProfile } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { getTagsDetail } from '@/feature/people/clients/selectors/tags';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { StatusItem } from '@/feature/people/profile/components/summary/StatusItem';
import { userTagImages } from '@/feature/people/userTags/images';

type Props = { tags?: UserProfile['tags']; onSeeAll: () => void };

export const Tags = ({ tags = {}, onSeeAll }: Props) => (
  <>
    <SectionTitle action={{ text: strings.profile.edit, onPress: onSeeAll }} title={strings.profile.tags.title} />
    {getTagsDetail(tags).map(({ icon, title }) => (
      <StatusItem icon={userTagImages[icon]} key={`${icon} ${title}`} title={title} useThemeColor={false} />
    ))}
  </>
);
