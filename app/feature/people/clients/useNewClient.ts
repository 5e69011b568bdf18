import { useEffect, useState } from 'react';
import { useDispatch, useStore } from 'react-redux';
import * as Group from '@/common/group/selectors';
import type { RouteParams } from '@/common/navigation/types';
import { addNewClient, getUserLocations } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { ClientRole } from '@/common/user/types';
import { isBeingSaved } from '@/common/workflow/saving';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { isTrainerElsewhere } from '@/feature/people/clients/selectors/trainers';
import type { NewClientDetail } from '@/feature/people/clients/types/screens';
import { toLocationChoice } from '@/feature/people/memberRole/assignment';
import { useAssignable, usePicked } from '@/feature/people/memberRole/components/AssignTo';
import type { LocationChoice, TrainerChoice } from '@/feature/people/memberRole/types';
import { useEditor } from '@/ui/form/useEditor';
import { isEmail } from '@/ui/inputs/inputValidators';

const FORM = 'addClient';

type NewClient = Record<'firstName' | 'lastName' | 'email' | 'phone', string> & {
  clientType: ClientRole;
  location?: LocationChoice;
  trainer?: TrainerChoice;
};

/** Returns the first values of the form: the current trainer, and the first open location. */
const useBeginning = ({ trainerID, ...detail }: NewClientDetail = {}): NewClient => {
  const ownID = useAppSelector((state) => User.id(state, true));
  const trainer = useAppSelector((state) => User.getTrainer(state, trainerID ?? ownID));
  const locations = useAppSelector(User.getUserLocations);
  const offersCoaching = useAppSelector(Group.isFitnesEnabled);
  const dispatch = useDispatch();
  const isUnknown = locations.length === 0;
  useEffect(() => {
    if (isUnknown) dispatch(getUserLocations());
  }, [dispatch, isUnknown]);
  const location = locations.find(({ isActive }) => isActive);
  return {
    firstName: '',
    lastName: '',
    email: '',
    phone: '',
    ...detail,
    clientType: offersCoaching ? ClientRole.FullAccess : ClientRole.Basic,
    location: location && toLocationChoice(location),
    trainer: { id: trainerID ?? ownID, name: User.userName(trainer), profileIconUrl: trainer?.profileIconUrl },
  };
};

/**
 * Returns the id under which the form's entries are stored. Skips ids whose client is still being sent to the server,
 * so that the user can already add the next client. Prefers an id with unsaved entries.
 */
const useFreeForm = (name: string, who: string) => {
  const { getState } = useStore<RootState>();
  const find = () => {
    const free = [who, `${who}_2`, `${who}_3`, `${who}_4`].filter((id) => !isBeingSaved(`${name}_${id}`));
    return free.find((id) => workflowStateSelectors.state(getState(), `${name}_${id}`)) ?? free[0] ?? who;
  };
  const [opened, setOpened] = useState(() => ({ who, id: find() }));
  if (opened.who !== who) setOpened({ who, id: find() });
  return opened.id;
};

/** The form of a new client. A coached client needs a trainer, and an email address to sign in with. */
export const useNewClient = ({ profileDetail, ...picked }: RouteParams<'AddClient'>) => {
  const dispatch = useDispatch();
  const { firstName, lastName, email: address, phone: number }: NewClientDetail = profileDetail ?? {};
  const [isChecked, setChecked] = useState(false);

  const send = ({ email, phone, ...client }: NewClient) => {
    setChecked(true);
    if (!isEmailValid) return dispatch(showInfo('', strings.clientList.addClient.invalidEmail));
    return dispatch(
      addNewClient({
        firstName: client.firstName.trim(),
        lastName: client.lastName.trim(),
        ...(email.trim() && { email: email.trim() }),
        ...(phone.trim() && { phone: phone.trim() }),
        role: client.clientType,
        locationID: client.location?.id,
        ...(isCoached && { trainerID: client.trainer?.id }),
      }),
    );
  };
  // Keep the entries of a form that starts with a contact's details separate from those of the empty form.
  const id = useFreeForm(FORM, ['new', firstName, lastName, address, number].join('_'));
  const { values, change, isSaving, save, leave } = useEditor({
    name: FORM,
    id,
    record: useBeginning(profileDetail),
    onSave: () => isComplete && send(client),
  });

  usePicked(picked, change);

  const assignable = useAssignable(values.clientType);
  const isCoached = values.clientType !== ClientRole.Basic;
  // If the user can choose the trainer, the trainer must work at the selected location.
  const isElsewhere = useAppSelector((state) => isTrainerElsewhere(state, values.trainer?.id, values.location?.id));
  const client = assignable.isTrainerVisible && isElsewhere ? { ...values, trainer: undefined } : values;
  const isUnassigned = !client.location || (isCoached && !client.trainer);

  const signsIn = values.clientType !== ClientRole.Offline;
  const email = values.email.trim();
  const isEmailValid = email || signsIn ? isEmail(email) : true;
  const hasNames = Boolean(values.firstName.trim() && values.lastName.trim());
  const isComplete = hasNames && !isUnassigned && Boolean(email || !signsIn);
  return {
    client,
    change,
    save,
    leave,
    isSaving,
    isUnassigned,
    isComplete,
    isEmailWrong: isChecked && !isEmailValid,
    ...assignable,
  };
};
