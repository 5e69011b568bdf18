import type { Dispatch } from 'redux';
import { strings } from '@/core/strings/strings';
import { addAttachmentFile } from '@/feature/people/attachments/actions';
import type { FileInfo } from '@/feature/people/attachments/types';
import { alertPrompt } from '@/ui/dialogs/alertPrompt';

const { editTitle, replacesOld, titlePlaceholder } = strings.mealPlannerStrings.uploadPDF;
const { cancel, confirm } = strings.dialogs;

/** Asks for a meal plan's name, then uploads the PDF as this meal plan. */
export const showEditPdfNameAlert = (dispatch: Dispatch, fileInfo: FileInfo) =>
  alertPrompt.prompt(
    editTitle,
    fileInfo.replaces === undefined ? null : replacesOld,
    [
      { text: cancel },
      {
        text: confirm,
        style: 'cancel',
        disableAble: true,
        onPress: (mealPlanName) => dispatch(addAttachmentFile({ ...fileInfo, mealPlanName })),
      },
    ],
    { defaultValue: fileInfo.fileName, placeholder: titlePlaceholder },
  );
