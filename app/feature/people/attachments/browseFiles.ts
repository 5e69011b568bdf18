import { navigateTo } from '@/common/navigation/actions';
import * as User from '@/common/user/selectors';
import { documentFilter } from '@/core/files/fileTypes';
import { UPLOAD_LIMITS } from '@/core/server/constants';
import type { StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getMealPlanId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { addAttachmentFile, type openFileBrowser } from '@/feature/people/attachments/actions';
import { showEditPdfNameAlert } from '@/feature/people/attachments/showEditPdfNameAlert';
import { FILE_SOURCE, MEAL_PLAN_PDF, USER_ATTACHMENT } from '@/feature/people/attachments/types';
import { alert } from '@/platform/alert/alert';
import { pickDocument } from '@/platform/documentPicker/documentPicker';
import type { PickedFile } from '@/platform/photoLibrary/types';
import { choosePhoto } from '@/ui/camera/choosePhoto';
import { requestCameraPermission } from '@/ui/camera/requestCameraPermission';

type Request = ReturnType<typeof openFileBrowser>['payload'];

const { SIZE } = UPLOAD_LIMITS;
const transition = { type: 'fade' } as const;

const browseDocuments = async ({ id, type, attachType }: Request, { getState, dispatch }: StoreHandle) => {
  const isMealPlan = type === FILE_SOURCE.MEAL_PLAN_PDF;
  const picked = await pickDocument(isMealPlan ? ['application/pdf'] : documentFilter);
  if (!picked) return;
  const limit = isMealPlan ? SIZE.MEAL_PLAN_PDF : SIZE.ATTACHMENTS;
  if (picked.size > limit * 1_000_000) {
    alert.show({ title: strings.attachment.tooLarge, message: strings.attachment.limit(limit) });
    return;
  }
  const file = {
    userID: User.id(getState(), true),
    uri: picked.uri,
    fileName: picked.name,
    contentType: picked.type,
    attachTo: id,
  };
  if (isMealPlan) {
    const replaces = getMealPlanId(id)(getState());
    showEditPdfNameAlert(dispatch, { ...file, type: MEAL_PLAN_PDF, attachType: attachType ?? MEAL_PLAN_PDF, replaces });
  } else dispatch(addAttachmentFile({ ...file, attachType: attachType ?? USER_ATTACHMENT }));
};

/** Lets the user take a photo or choose a file. A photo gets its name on a separate screen. */
export const browseFiles = async (request: Request, store: StoreHandle) => {
  const { id, type } = request;
  const { dispatch } = store;
  if (type === FILE_SOURCE.CAMERA) {
    requestCameraPermission(() => dispatch(navigateTo('AttachmentPhotoDialog', { id, transition })));
  } else if (type === FILE_SOURCE.GALLERY) {
    const nameIt = ({ uri }: PickedFile) => navigateTo('AttachmentPhotoDialog', { id, uri, transition });
    const picked = await choosePhoto(nameIt);
    if (picked) dispatch(nameIt(picked));
  } else {
    await browseDocuments(request, store);
  }
};
