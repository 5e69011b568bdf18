import { useEffectEvent, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchCreditList } from '@/feature/purchases/sessionCredits/actions';
import { fetchClassOfferingByID } from '@/feature/schedule/classOffering/actions';
import { ClassOfferingDetail } from '@/feature/schedule/classOffering/components/details/ClassOfferingDetail';
import { ClassOfferingDetailButton } from '@/feature/schedule/classOffering/components/details/ClassOfferingDetailButton';
import { ClassOfferingDetailComponent } from '@/feature/schedule/classOffering/components/details/ClassOfferingDetailComponent';
import { getClassDetailByID, getSelfBookStatus } from '@/feature/schedule/classOffering/selectors';
import { Loadable } from '@/ui/loading/Loadable';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { Foot } from '@/ui/screen/Foot';

/** A class that the client can book with a trainer. Booked classes open as appointments. */
export const ClassOfferingDetailScreen = ({ route: { params } }: ScreenProps<'ClassOfferingDetailScreen'>) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const offering = useAppSelector(getClassDetailByID(params.id));
  const status = useAppSelector(getSelfBookStatus(params.id));
  const load = () => dispatch(fetchClassOfferingByID(params.id));
  // Load the class if it is missing, because after a restart the app can reopen this screen without it.
  const loadIfNew = useEffectEvent(() => {
    if (status.status !== Status.Loading) return;
    load();
    dispatch(fetchCreditList());
  });
  useLayoutEffect(() => loadIfNew(), []);

  const header = (
    <Header
      {...buildHeaderProps({ headerTitle: strings.classOfferingTexts.classDetails, headerLeft: <BackButton /> })}
    />
  );
  if (allowTotalRedesign && offering) return <ClassOfferingDetailComponent offering={offering} />;
  return (
    <View style={styles.screen}>
      {header}
      <Loadable data={offering} onRetry={load} status={status}>
        {(opened) => (
          <>
            <ClassOfferingDetail offering={opened} />
            <Foot>
              <ClassOfferingDetailButton offering={opened} />
            </Foot>
          </>
        )}
      </Loadable>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
