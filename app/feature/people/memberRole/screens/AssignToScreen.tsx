import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { ClientRole } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { isTrainerElsewhere } from '@/feature/people/clients/selectors/trainers';
import { switchUserLocation, switchUserTrainer } from '@/feature/people/memberRole/actions';
import { makeHintText, useAssignment } from '@/feature/people/memberRole/assignment';
import { AssignTo, useAssignable, usePicked } from '@/feature/people/memberRole/components/AssignTo';
import { SaveHeader } from '@/feature/people/memberRole/components/SaveHeader';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { ListItemHint } from '@/ui/list/ListItemHint';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Assigns an active client to another location or trainer. */
export function AssignToScreen({ route: { params } }: ScreenProps<'AssignToScreen'>) {
  const { clientId } = params;
  const dispatch = useDispatch();
  const stored = useAssignment(clientId);
  // A newer server may send a role that this version doesn't know.
  const role = Object.values(ClientRole).find((known) => known === stored.profile.role) ?? ClientRole.Basic;
  const visible = useAssignable(role);
  const { values, change, isSaving, save, leave } = useEditor({
    name: 'assignTo',
    id: clientId,
    record: { location: stored.location, trainer: stored.trainer },
    onSave: () => {
      if (!location) return;
      const place = { userID: clientId, locationID: location.id };
      dispatch(
        isOtherTrainer && trainer
          ? switchUserTrainer({ ...place, trainerID: trainer.id }, stored.seen)
          : switchUserLocation(place),
      );
      dispatch(navigateBack());
    },
  });
  usePicked(params, change);
  const { location } = values;
  const isOtherLocation = location?.id !== stored.location?.id;
  // If the location was changed and the trainer doesn't work there, clear the trainer, so that the user has to pick
  // another one.
  const isLeftBehind = useAppSelector((state) => isTrainerElsewhere(state, values.trainer?.id, location?.id));
  const trainer = isOtherLocation && isLeftBehind ? undefined : values.trainer;

  const isMissing = !location || (visible.isTrainerVisible && !trainer);
  const isOtherTrainer = visible.isTrainerVisible && trainer?.id !== stored.trainer?.id;
  return (
    <View style={styles.screen}>
      <SaveHeader
        disabled={isMissing || !(isOtherTrainer || isOtherLocation)}
        onBack={leave}
        onSave={save}
        title={strings.memberRole.assignToTitle}
      />
      <Card>
        <ScrollView>
          <AssignTo location={location} navigateFrom={RouteNames.AssignToScreen} role={role} trainer={trainer} />
          {isMissing && <ListItemHint text={makeHintText({ selectedRole: role, ...visible })} />}
        </ScrollView>
        <FullScreenLoader inProgress={isSaving} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
