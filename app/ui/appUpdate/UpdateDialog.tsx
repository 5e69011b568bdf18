import { useAppUpdate } from '@/ui/appUpdate/useAppUpdate';

export const UpdateDialog = () => {
  useAppUpdate();
  return null;
};
