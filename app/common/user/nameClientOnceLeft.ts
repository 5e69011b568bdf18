import { addSubjectOnceLeft } from '@/common/navigation/rememberScreen';
import { profileById, userName } from '@/common/user/selectors';
import type { RootState, Services } from '@/core/store/state';

/**
 * An operator for a request about a client. If the user has left the screen by the time it fails, the error message begins with
 * the client's name.
 */
export const nameClientOnceLeft = (userID: number, state: RootState, services: Pick<Services, 'NavigationService'>) =>
  addSubjectOnceLeft(userName(profileById(state, userID)), services);
