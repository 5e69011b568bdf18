/*
 * Fetches the questions of the plan named in the route and hands them to `DemographicForm`. The
 * fetch is dispatched on mount and its result comes back through the store, where the selectors
 * pick out the data of this `planId`. From that the screen derives what to show: a loader while a
 * request runs, the form once there are questions, or an error with a retry. Both ways back, the
 * button and the hardware key, report that the form was abandoned.
 */
import { useCallback, useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import type { ScreenProps } from '@/common/navigation/types';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { fetchDemographicFieldsAction } from '@/feature/purchases/convertProspect/actions';
import { DemographicForm } from '@/feature/purchases/convertProspect/components/DemographicForm';
import { demographicInProgress, getDemographicFields } from '@/feature/purchases/convertProspect/selectors';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/** The form that a guest fills in before the checkout. Can't be submitted until the plan's questions are loaded. */
export const DynamicForm = ({ route: { params } }: ScreenProps<'DemographicForm' | 'DemographicFormReimagine'>) => {
  const { planId } = params;
  const dispatch = useDispatch();
  useWorkflowRoute('convertProspect_form_route');
  // `void` makes it return nothing, because React takes an effect's return value for a cleanup
  // function. The retry of the error screen calls it too.
  const load = useCallback(() => void dispatch(fetchDemographicFieldsAction(planId)), [dispatch, planId]);
  useEffect(load, [load]);
  const questions = useAppSelector((state) => getDemographicFields(state, planId));
  // False until the store's entry belongs to this plan, which keeps the error screen from flashing
  // before the effect has dispatched the first fetch.
  const isAsked = useAppSelector(({ convertProspect }) => convertProspect.demographicFields?.id === planId);
  const isLoading = useAppSelector(demographicInProgress);
  const abandon = () => dispatch(qlUsageThrowEvent(EVENT_ACTION.ABANDON_CONVERT_PROSPECT_DEMOGRAPHIC_FORM));
  const leave = () => {
    dispatch(navigateBack());
    abandon();
  };
  // The form's `key` remounts it when the plan changes, so no local state carries over to another
  // plan's questions.
  return (
    <PaymentScreen
      header={{ headerLeft: <BackButton onPress={leave} /> }}
      title={strings.convertProspect.demographicHeader}
    >
      <BackHardwareHandler
        onBack={() => {
          // Unlike `leave`, this only reports and dispatches no navigation of its own.
          abandon();
          return false;
        }}
      />
      {questions && <DemographicForm key={planId} planId={planId} questions={questions} />}
      {isAsked && !questions && !isLoading && <NullScreen onRetry={load} type={NullScreen.Type.SomethingWentWrong} />}
      <FullScreenLoader inProgress={isLoading} />
    </PaymentScreen>
  );
};
