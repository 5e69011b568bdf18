import { Fragment } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { roleToLabel } from '@/feature/people/clients/selectors/roleLabels';
import { useNewClient } from '@/feature/people/clients/useNewClient';
import { makeHintText } from '@/feature/people/memberRole/assignment';
import { AssignTo } from '@/feature/people/memberRole/components/AssignTo';
import { Card } from '@/ui/form/Card';
import { EditRow } from '@/ui/form/EditRow';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListItemHint } from '@/ui/list/ListItemHint';
import { ListItemLink } from '@/ui/list/ListItemLink';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarText, PrimaryText } from '@/ui/navbar/NavbarText';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const texts = strings.clientList.addClient;

const fields: [
  'firstName' | 'lastName' | 'email' | 'phone',
  Pick<TextInputProps, 'autoCapitalize' | 'keyboardType'>,
][] = [
  ['firstName', { autoCapitalize: 'words' }],
  ['lastName', { autoCapitalize: 'words' }],
  ['email', { keyboardType: 'email-address' }],
  ['phone', { keyboardType: 'phone-pad' }],
];

/** Adds a client to the business. A link can open this screen without params. */
export function AddClient({ route }: { route: Partial<ScreenProps<'AddClient'>['route']> }) {
  const dispatch = useDispatch();
  const clientTitle = useAppSelector(Group.getClientTitle);
  const { client, change, save, leave, isSaving, ...form } = useNewClient(route.params ?? {});
  const { clientType, location, trainer } = client;
  // Without coaching, all new clients are basic members.
  const offersCoaching = useAppSelector(Group.isFitnesEnabled);
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: texts.title[clientTitle],
          headerLeft: <NavbarText onPress={leave} text={strings.navbar.cancel} />,
          headerRight: (
            <PrimaryText disabled={isSaving || !form.isComplete} onPress={save} text={strings.navbar.save} />
          ),
        })}
      />
      <Card>
        <KeyboardAvoidingContainer>
          <ScrollView contentContainerStyle={column}>
            {fields.map(([field, input]) => (
              <Fragment key={field}>
                <EditRow
                  {...input}
                  onChangeText={(text) => change({ [field]: text })}
                  title={texts[field]}
                  valid={field !== 'email' || !form.isEmailWrong}
                  value={client[field]}
                />
                <ListDivider offset={16} />
              </Fragment>
            ))}
            {offersCoaching && (
              <ListItemLink
                onPress={() =>
                  dispatch(navigateTo(RouteNames.SelectClientType, { clientType, from: RouteNames.AddClient }))
                }
                size={ListItem.Size.Small}
                title={texts.clientType}
                value={roleToLabel(clientType)}
              />
            )}
            <AssignTo location={location} navigateFrom={RouteNames.AddClient} role={clientType} trainer={trainer} />
            {form.isUnassigned && <ListItemHint text={makeHintText({ selectedRole: clientType, ...form })} />}
          </ScrollView>
        </KeyboardAvoidingContainer>
        <FullScreenLoader inProgress={isSaving} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
