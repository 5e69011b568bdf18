import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openThreadByUserId } from '@/feature/community/messenger/actions/threads';
import { closeSession, openSession } from '@/feature/people/clients/actions/session';
import { switchIntoImages } from '@/feature/people/clients/components/session/images';
import { MenuItem } from '@/feature/people/clients/components/session/MenuItem';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openProfile } from '@/feature/people/profile/actions';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.session;
const { trainerPress, clientPress, closeClientPress } = PERFORMANCE_METRIC_SOURCES.switchInto;

/** The drawer's rows: the trainer, and the client they work with. */
export const SwitchMenu = ({ clientId, close }: { clientId: number; close: () => void }) => {
  const dispatch = useDispatch();
  const startMetric = useStartPerformanceMetric();
  const ownId = useAppSelector((state) => User.id(state, true));
  const own = useAppSelector((state) => User.profile(state, ownId));
  const client = useAppSelector((state) => User.profile(state, clientId));
  const badge = useAppSelector(User.trainerBadgeData);
  const isInSession = useAppSelector(User.isSwitchIntoSession);

  const goTo = (id: number, isSelected: boolean, uiEvent: GestureResponderEvent) => {
    close();
    if (isSelected) return;
    startMetric({ source: id === ownId ? trainerPress : clientPress, uiEvent });
    dispatch(id === ownId ? closeSession(clientId) : openSession(clientId, OPEN_MODE.SWITCH_INTO));
  };
  const closeClient = (uiEvent: GestureResponderEvent) => {
    close();
    startMetric({ source: closeClientPress, uiEvent });
    dispatch(closeSession());
  };
  const showProfile = () => {
    close();
    dispatch(
      isInSession
        ? openProfile(undefined, 'slideHorizontal', OPEN_MODE.SWITCH_INTO)
        : openProfile(clientId, 'slideVertical'),
    );
  };
  const showMessages = () => {
    close();
    dispatch(openThreadByUserId(clientId));
  };
  return (
    <SafeAreaView edges={['top', 'bottom']} style={styles.menu}>
      <ScrollView>
        <MenuItem
          {...badge}
          handleItemPress={goTo}
          icon={own.profileIconUrl}
          isSelected={!isInSession}
          itemId={ownId}
          itemText={User.userName(own)}
          itemTitle={texts.trainer}
        />
        <MenuItem
          additionalItems={[
            { title: texts.openProfile, buttonIcon: switchIntoImages.openProfile, onPress: showProfile },
            { title: texts.openMessages, buttonIcon: switchIntoImages.openMessage, onPress: showMessages },
          ]}
          close
          handleClosePress={closeClient}
          handleItemPress={goTo}
          icon={client.profileIconUrl}
          isSelected={isInSession}
          itemId={clientId}
          itemText={User.userName(client)}
          itemTitle={texts.client}
        />
      </ScrollView>
    </SafeAreaView>
  );
};

const styles = StyleSheet.create({ menu: { flex: 1 } });
