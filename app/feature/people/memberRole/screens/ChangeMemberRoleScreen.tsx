import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { isCoachingType } from '@/common/profile/clientType';
import { ClientRole } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { changePrivilege } from '@/feature/people/memberRole/actions';
import { useAssignment } from '@/feature/people/memberRole/assignment';
import { AssignTo, usePicked } from '@/feature/people/memberRole/components/AssignTo';
import { MemberRoleList } from '@/feature/people/memberRole/components/MemberRoleList';
import { SaveHeader } from '@/feature/people/memberRole/components/SaveHeader';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.memberRole;

/** Changes a client's type of coaching, location and trainer. */
export function ChangeMemberRoleScreen({ route: { params } }: ScreenProps<'ChangeClientRole'>) {
  const { clientId, title = texts.selectClientType } = params;
  const dispatch = useDispatch();
  const assignment = useAssignment(clientId);
  const { role, status } = assignment.profile;
  const isCoached = isCoachingType(role, status);
  const { values, change, isChanged, isSaving, save, leave } = useEditor({
    name: 'clientRole',
    id: clientId,
    record: {
      clientType: isCoached ? (role as ClientRole) : ClientRole.FullAccess,
      location: assignment.location,
      trainer: assignment.trainer,
    },
    onSave: () => {
      dispatch(
        changePrivilege(
          {
            userID: clientId,
            role: clientType,
            ...(location && { locationID: location.id }),
            ...(trainer && { trainerID: trainer.id }),
          },
          assignment.seen,
        ),
      );
      dispatch(navigateBack());
    },
  });
  const { clientType, location, trainer } = values;
  usePicked(params, change);

  return (
    <View style={styles.screen}>
      <SaveHeader disabled={isCoached && !isChanged} onBack={leave} onSave={save} title={title} />
      <Card>
        <ScrollView>
          <ListSection title={texts.coachingType} topSeparator={false} />
          <MemberRoleList
            isFilterList
            onSelect={(chosen) => change({ clientType: chosen })}
            selectedRole={clientType}
          />
          <AssignTo
            location={location}
            navigateFrom={RouteNames.ChangeClientRole}
            role={clientType}
            trainer={trainer}
          />
        </ScrollView>
        <FullScreenLoader inProgress={isSaving} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
