import { useContext, useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { ScreenContext } from '@/common/navigation/unsaved';
import * as User from '@/common/user/selectors';
import type { ClientRole } from '@/common/user/types';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getTrainers } from '@/feature/people/clients/actions/trainers';
import { roleInputsVisible } from '@/feature/people/memberRole/assignment';
import type { LocationChoice, PickingRoute, TrainerChoice } from '@/feature/people/memberRole/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { ListSection } from '@/ui/list/ListSection';

const texts = strings.memberRole;

/** Returns the assignments that the user can change. A regular trainer can't assign clients to another trainer. */
export const useAssignable = (role: ClientRole) => {
  const isRegularTrainer = useAppSelector((state) => User.isRegularTrainer(state, true));
  const { location, trainer } = roleInputsVisible[role];
  return { isLocationVisible: location, isTrainerVisible: trainer && !isRegularTrainer };
};

type Picked = { clientType?: ClientRole; location?: LocationChoice; trainer?: TrainerChoice };

/**
 * Passes the selection of a picker screen to the form. The picker screen returns it in the params of the form's
 * screen.
 */
export const usePicked = ({ clientType, location, trainer }: Picked, change: (picked: Picked) => void) => {
  const take = useEffectEvent((picked: Picked) => {
    const chosen = Object.entries(picked).filter(([, choice]) => choice);
    if (chosen.length) change(Object.fromEntries(chosen));
  });
  useEffect(() => take({ clientType, location, trainer }), [clientType, location, trainer]);
};

type Choices = {
  location?: LocationChoice;
  trainer?: TrainerChoice;
  /** The screen to which the picker screen returns its selection. */
  navigateFrom: PickingRoute;
};

export const LocationSettingsItem = ({ location, navigateFrom: from }: Choices) => {
  const dispatch = useDispatch();
  const form = useContext(ScreenContext);
  const pick = () => navigateTo(RouteNames.ChangeClientLocation, { location, from, form }, `location/${form}`);
  return (
    <>
      <ListItemLink
        onPress={() => dispatch(pick())}
        size={ListItem.Size.Small}
        title={texts.location}
        value={location?.name || texts.select}
      />
      <ListDivider />
    </>
  );
};

export const TrainerSettingsItem = ({ location, trainer, navigateFrom: from }: Choices) => {
  const dispatch = useDispatch();
  const form = useContext(ScreenContext);
  const wanted = { trainer, locationId: location?.id, from, form };
  return (
    <>
      <ListItemLink
        onPress={() => dispatch(navigateTo(RouteNames.ChangeClientTrainer, wanted, `trainer/${form}`))}
        size={ListItem.Size.Small}
        title={texts.trainer}
        value={trainer?.name || texts.select}
      />
      <ListDivider />
    </>
  );
};

/** The rows for the location and the trainer, if a client of this type has them. */
export const AssignTo = ({ role, ...choices }: Choices & { role: ClientRole }) => {
  const dispatch = useDispatch();
  const { isLocationVisible, isTrainerVisible } = useAssignable(role);
  // The forms use this list to check whether the trainer works at the selected location. The stored one may be months old.
  useEffect(() => {
    if (isTrainerVisible) dispatch(inPlace(getTrainers()));
  }, [dispatch, isTrainerVisible]);
  return (
    <>
      <ListSection title={texts.assignedTo} topSeparator={false} />
      {isLocationVisible && <LocationSettingsItem {...choices} />}
      {isTrainerVisible && <TrainerSettingsItem {...choices} />}
    </>
  );
};
