import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ListSection } from '@/ui/list/ListSection';
import { XolListSection } from '@/ui/list/reimagine/XolListSection';

/** The heading of a group of values. The classic look also shows it without a title, to separate the groups. */
export const SettingsTitle = ({ title }: { title?: string }) => {
  if (!useFeatureFlags().allowTotalRedesign) return <ListSection title={title} />;
  return title ? <XolListSection title={capitalizeFirstLetterOfString(title)} /> : null;
};
