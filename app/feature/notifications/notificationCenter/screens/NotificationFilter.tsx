import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setNotificationFilter } from '@/feature/notifications/notificationCenter/actions';
import { views } from '@/feature/notifications/notificationCenter/notificationCenter';
import { Card } from '@/ui/form/Card';
import { ListDivider } from '@/ui/list/ListDivider';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';

const texts = strings.notificationCenterStrings.filter;

/** Selects which notifications are shown. */
export const NotificationFilter = () => {
  const dispatch = useDispatch();
  const chosen = useAppSelector(({ notificationCenterReducer }) => notificationCenterReducer.filter);
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerLeft: <BackButton />, headerTitle: texts.title })} />
      <Card>
        <ScrollView>
          {Object.values(views).map(({ value }) => (
            <View key={value}>
              <SelectableItem
                accessibilityRole="radio"
                onPress={() => {
                  dispatch(setNotificationFilter(value));
                  dispatch(navigateBack());
                }}
                selected={value === chosen}
                text={texts[value]}
              />
              <ListDivider offset={16} />
            </View>
          ))}
        </ScrollView>
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
