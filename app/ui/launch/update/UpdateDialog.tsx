import { useAppUpdate } from '@/ui/launch/update/useAppUpdate';

export const UpdateDialog = () => {
  useAppUpdate();
  return null;
};
