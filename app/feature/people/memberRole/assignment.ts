import * as User from '@/common/user/selectors';
import { type BusinessLocation, ClientRole } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { roleToLabel } from '@/feature/people/clients/selectors/roleLabels';
import type { LocationChoice, TrainerChoice } from '@/feature/people/memberRole/types';

const { hint, assignmentToLocation, assignmentToTrainer, assignmentToTrainerAndLocation } = strings.memberRole;

const COACHED = { location: true, trainer: true };
/** Tells for each type of client whether these clients have a location and a trainer. */
export const roleInputsVisible: Record<ClientRole, { location: boolean; trainer: boolean }> = {
  [ClientRole.FullAccess]: COACHED,
  [ClientRole.FullAccessWithOneWayMessage]: COACHED,
  [ClientRole.Offline]: COACHED,
  [ClientRole.Basic]: { location: true, trainer: false },
};

type Asked = { selectedRole: ClientRole; isTrainerVisible: boolean; isLocationVisible: boolean };
export const makeHintText = ({ selectedRole, isTrainerVisible, isLocationVisible }: Asked) => {
  const label = roleToLabel(selectedRole).toLowerCase();
  if (isTrainerVisible && isLocationVisible) return hint(label, assignmentToTrainerAndLocation);
  if (isTrainerVisible) return hint(label, assignmentToTrainer);
  return isLocationVisible ? hint(label, assignmentToLocation) : undefined;
};

/** True if the business has members who aren't coached. */
export const hasBasicMembers = (state: RootState) =>
  User.groupSettings(state, true)?.addons?.basicMember?.enabled === true;

export const toLocationChoice = ({ id, name, isActive }: BusinessLocation): LocationChoice => ({ id, name, isActive });

/**
 * Returns the client's location and trainer. If the trainer's profile isn't loaded, their name comes from the client's profile.
 */
export const useAssignment = (clientId = 0) => {
  const profile = useAppSelector((state) => User.profile(state, clientId));
  const { locationID, trainerID, trainerName = '' } = profile;
  const stored = useAppSelector((state) => User.getLocation(state, locationID));
  const trainerProfile = useAppSelector((state) => (trainerID ? User.getTrainer(state, trainerID) : undefined));
  const location = stored && toLocationChoice(stored);
  const trainer: TrainerChoice | undefined = trainerID
    ? {
        id: trainerID,
        name: User.userName(trainerProfile) || trainerName,
        profileIconUrl: trainerProfile?.profileIconUrl,
      }
    : undefined;
  return { profile, location, trainer, seen: { role: profile.role as ClientRole, locationID, trainerID } };
};
