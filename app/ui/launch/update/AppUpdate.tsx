import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { UpdateDialog } from '@/ui/launch/update/UpdateDialog';

/** Asks the user to update the app. Only clubs use this. */
export const AppUpdate = () => (useAppSelector(Group.isClub) ? <UpdateDialog /> : null);
