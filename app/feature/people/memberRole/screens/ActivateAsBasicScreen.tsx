import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { ClientRole } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { changePrivilege } from '@/feature/people/memberRole/actions';
import { useAssignment } from '@/feature/people/memberRole/assignment';
import { AssignTo, usePicked } from '@/feature/people/memberRole/components/AssignTo';
import { SaveHeader } from '@/feature/people/memberRole/components/SaveHeader';
import { Card } from '@/ui/form/Card';
import { useEditor } from '@/ui/form/useEditor';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Makes a client a basic member of a location. */
export function ActivateAsBasicScreen({ route: { params } }: ScreenProps<'ActivateAsBasicScreen'>) {
  const { clientId, title = strings.memberRole.basicClientTypeTitle } = params;
  const dispatch = useDispatch();
  const stored = useAssignment(clientId);
  const { values, change, isSaving, save, leave } = useEditor({
    name: 'activateAsBasic',
    id: clientId,
    record: { location: stored.location },
    onSave: ({ values: { location } }) => {
      if (!clientId) return;
      // A basic member has no trainer.
      const basic = { userID: clientId, role: ClientRole.Basic, trainerID: undefined };
      dispatch(changePrivilege({ ...basic, ...(location && { locationID: location.id }) }, stored.seen));
      dispatch(navigateBack());
    },
  });
  usePicked(params, change);
  return (
    <View style={styles.screen}>
      <SaveHeader disabled={!clientId} onBack={leave} onSave={save} title={title} />
      <Card>
        <ScrollView>
          <AssignTo
            location={values.location}
            navigateFrom={RouteNames.ActivateAsBasicScreen}
            role={ClientRole.Basic}
          />
        </ScrollView>
        <FullScreenLoader inProgress={isSaving} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
