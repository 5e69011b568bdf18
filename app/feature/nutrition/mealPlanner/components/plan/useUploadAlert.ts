import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { mealPlanPdfUpload } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { alert } from '@/platform/alert/alert';

const { cancel, tryAgain } = strings.dialogs;

/** Shows that the upload of the client's PDF failed, and offers to try again. */
export const useUploadAlert = () => {
  const dispatch = useDispatch();
  const { failed = false, id } = useAppSelector(mealPlanPdfUpload) ?? {};
  useEffect(() => {
    if (!failed || id === undefined) return;
    const { tryAgain: message, uploadFailed } = strings.mealPlannerStrings.uploadPDF;
    alert.show({
      title: uploadFailed,
      message,
      buttons: [
        { text: cancel, style: 'cancel', onPress: () => dispatch(cancelUpload({ id })) },
        { text: tryAgain, onPress: () => dispatch(retryUpload({ id })) },
      ],
    });
  }, [failed, id, dispatch]);
};
