import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { ClientRole } from '@/common/user/types';
import { useAppSelector } from '@/core/store/select';
import { MemberRoleList } from '@/feature/people/memberRole/components/MemberRoleList';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';

/** Lets the user pick the type of a new client. A regular trainer can add only coached clients. */
export function SelectClientType({ route: { params } }: ScreenProps<'SelectClientType'>) {
  const { clientType, from } = params;
  const dispatch = useDispatch();
  const offersCoaching = useAppSelector(Group.isFitnesEnabled);
  const isRegularTrainer = useAppSelector((state) => User.isRegularTrainer(state, true));
  const [chosen, setChosen] = useState(clientType ?? (offersCoaching ? ClientRole.FullAccess : ClientRole.Basic));
  const choose = (role: ClientRole) => {
    setChosen(role);
    dispatch(from ? navigateTo(from, { clientType: role }) : navigateBack());
  };
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerLeft: <BackButton /> })} />
      <Card>
        <ScrollView>
          <MemberRoleList isFilterList={isRegularTrainer} onSelect={choose} selectedRole={chosen} />
        </ScrollView>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
