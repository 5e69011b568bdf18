import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ListSection } from '@/ui/list/ListSection';
import { XolListSection } from '@/ui/list/reimagine/XolListSection';

/** Begins a group of a setting's values. In the classic look one without a title still sets the group apart. */
export const SettingsTitle = ({ title }: { title?: string }) => {
  if (!useFeatureFlags().allowTotalRedesign) return <ListSection title={title} />;
  return title ? <XolListSection title={capitalizeFirstLetterOfString(title)} /> : null;
};
