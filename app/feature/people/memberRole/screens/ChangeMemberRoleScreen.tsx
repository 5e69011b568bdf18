import { useState } from 'react';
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
import { AssignTo } from '@/feature/people/memberRole/components/AssignTo';
import { MemberRoleList } from '@/feature/people/memberRole/components/MemberRoleList';
import { SaveHeader } from '@/feature/people/memberRole/components/SaveHeader';
import { Card } from '@/ui/form/Card';
import { ListSection } from '@/ui/list/ListSection';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.memberRole;

/** How a client is coached, where and by whom. */
export function ChangeMemberRoleScreen({ route: { params } }: ScreenProps<'ChangeClientRole'>) {
  const { clientId, title = texts.selectClientType } = params;
  const dispatch = useDispatch();
  const assignment = useAssignment(clientId);
  const { role, status } = assignment.profile;
  const isCoached = isCoachingType(role, status);
  const previousRole = isCoached ? (role as ClientRole) : ClientRole.FullAccess;
  const [chosenRole = previousRole, setRole] = useState<ClientRole>();
  const location = params.location ?? assignment.location;
  const trainer = params.trainer ?? assignment.trainer;

  const isUnchanged =
    isCoached &&
    chosenRole === previousRole &&
    location?.id === assignment.location?.id &&
    trainer?.id === assignment.trainer?.id;
  const save = () => {
    dispatch(
      changePrivilege(
        {
          userID: clientId,
          role: chosenRole,
          ...(location && { locationID: location.id }),
          ...(trainer && { trainerID: trainer.id }),
        },
        assignment.seen,
      ),
    );
    dispatch(navigateBack());
  };
  return (
    <View style={styles.screen}>
      <SaveHeader disabled={isUnchanged} onSave={save} title={title} />
      <Card>
        <ScrollView>
          <ListSection title={texts.coachingType} topSeparator={false} />
          <MemberRoleList isFilterList onSelect={setRole} selectedRole={chosenRole} />
          <AssignTo
            location={location}
            navigateFrom={RouteNames.ChangeClientRole}
            role={chosenRole}
            trainer={trainer}
          />
        </ScrollView>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
