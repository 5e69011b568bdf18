import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { getBackdrop } from '@/feature/schedule/appointments/images';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { ClasDetailsOnWaitlist } from '@/feature/schedule/classes/components/details/ClasDetailsOnWaitlist';
import { ClassDetailsButton } from '@/feature/schedule/classes/components/details/ClassDetailsButton';
import { ClassFacts, describeMembers } from '@/feature/schedule/classes/components/details/ClassFacts';
import { ClassNonMemberBanner } from '@/feature/schedule/classes/components/details/ClassNonMemberBanner';
import { useOpenedClass } from '@/feature/schedule/classes/components/details/useOpenedClass';
import { classic } from '@/feature/schedule/classes/generations';
import { getInstructorName, isFull } from '@/feature/schedule/classes/rules';
import { Image } from '@/ui/images/Image';
import { ListSection } from '@/ui/list/ListSection';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { BreakPoint, column } from '@/ui/screen/screenSize';
import { Sp } from '@/ui/text/Typography';

const { clientsTitle, headerTitle, trainerTitle } = strings.findAClassTexts.classDetails;
const backdrop = getBackdrop(EVENT_CATEGORY.CLASS);
const LOWEST_PICTURE = 210;

/** The details of a class in the classic look. Notifications also open this screen in the redesigned look. */
export const ClassDetailsScreen = ({ route: { params } }: ScreenProps<'AvailableClassDetails'>) => {
  const dispatch = useDispatch();
  const { width } = useWindowDimensions();
  const height = Math.max(LOWEST_PICTURE, Math.round(Math.min(width, BreakPoint.LG) * 0.54));
  const { item, image, inProgress, outcome, isForMembers } = useOpenedClass(classic, params);
  const leave = (waitlistID = '') => dispatch(classic.actions.leaveWaitlist(waitlistID));
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerTitle, headerLeft: <BackButton /> })} />
      <View style={styles.rest}>
        <Loadable data={item} {...outcome}>
          {(opened) => (
            <>
              <ScrollView contentContainerStyle={styles.content}>
                <View style={[styles.frame, { height }]}>
                  {/* The picture is higher than its frame, so that the feet of people are cut off instead of their heads. */}
                  <Image
                    defaultSource={backdrop}
                    loadingSource={backdrop}
                    resizeMode="cover"
                    source={image ? { uri: image } : undefined}
                    style={{ width: '100%', height: height * 1.3 }}
                  />
                </View>
                <View style={styles.block}>
                  <ClassFacts item={opened} />
                </View>
                <ClasDetailsOnWaitlist
                  isFull={isFull(opened)}
                  notificationType={params.notificationType}
                  onPress={() => leave(opened.waitlistID)}
                  visible={Boolean(opened.waitlistID)}
                />
                <ListSection title={trainerTitle} />
                <Sp style={styles.block}>{getInstructorName(opened.instructorName)}</Sp>
                <ListSection title={clientsTitle} />
                <Sp style={styles.block}>{describeMembers(opened)}</Sp>
              </ScrollView>
              <Foot style={styles.bottom}>
                <View style={column}>
                  {isForMembers ? <ClassNonMemberBanner /> : <ClassDetailsButton generation={classic} item={opened} />}
                </View>
              </Foot>
            </>
          )}
        </Loadable>
        <FullScreenLoader inProgress={inProgress} />
      </View>
    </View>
  );
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  rest: { flex: 1 },
  content: { paddingBottom: 24 },
  frame: { overflow: 'hidden' },
  block: { padding: 16 },
  bottom: { padding: 16, backgroundColor: white },
});
