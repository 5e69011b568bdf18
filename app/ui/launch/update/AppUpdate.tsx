import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { UpdateDialog } from '@/ui/launch/update/UpdateDialog';

/** Only businesses of the parent firm watch over the app's version. */
export const AppUpdate = () => (useAppSelector(Group.isClub) ? <UpdateDialog /> : null);
