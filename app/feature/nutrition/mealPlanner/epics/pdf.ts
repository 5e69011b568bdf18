import {
  catchError,
  concat,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  ignoreElements,
  map,
  mergeMap,
  type ObservableInput,
  of,
  throwError,
} from 'rxjs';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { appStartFinished, cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo, showPromt } from '@/core/requests/actions';
import {
  catchFailure,
  getErrorResponseData,
  SUCCESS_CODE,
  startWithEndWith,
  traceFailure,
} from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import type { UploadQueueItem } from '@/core/uploads/types';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  openingMealPlanPdf,
  openPdfDoc,
  saveMealPlanPdfInfo,
  showActivityIndicator,
  uploadMealPlanFile,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { loadNewMealPlan } from '@/feature/nutrition/mealPlanner/epics/plan';
import { getClientName, getMealPlanType } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { type MealPlanRecord, MealPlanTypes } from '@/feature/nutrition/mealPlanner/types/plan';
import { type FileInfo, MEAL_PLAN_PDF } from '@/feature/people/attachments/types';
import { takenFiles } from '@/platform/camera/takenFiles';

export const openPdfDocEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openPdfDoc),
    exhaustMap(() => {
      const { fileService, FileViewer, MealPlan, mealPlanService, QlUsage, User } = services;
      const userID = User.id(getState());
      const info = MealPlan.getPDFInfo(getState(), userID);
      if (!info) return EMPTY;
      const { path, created, mealPlanName } = info;
      const isEn = getMealPlanType(userID)(getState()) === MealPlanTypes.en;
      const { MEALPLAN_EN_VIEW, MEALPLAN_QLM_VIEW } = QlUsage.EVENT_ACTION;
      const opened = qlUsageThrowEvent(isEn ? MEALPLAN_EN_VIEW : MEALPLAN_QLM_VIEW);
      const whileInFront = untilScreenLeft(services);
      const open = () =>
        of(path).pipe(
          whileInFront,
          mergeMap(() => FileViewer.open$(path, mealPlanName)),
          map(() => opened),
          catchFailure<Action>(showInfo(strings.dialogs.error, strings.attachment.errorOnFileType)),
        );
      if (info.cached) return open();

      const address = isEn
        ? mealPlanService.getPDFUrl$(userID).pipe(map(({ mealPlanPDFUrl }) => mealPlanPDFUrl))
        : fileService.getUrl$(info.attachmentID ?? 0).pipe(map(({ url }) => url));
      return address.pipe(
        mergeMap((url) => fileService.downloadS3File$(path, url)),
        filter(({ respInfo }) => respInfo.status === SUCCESS_CODE),
        // Stores the file's version even if the user has gone to another screen.
        mergeMap(() => concat([saveMealPlanPdfInfo(userID, created)], open())),
        catchError((failure) => {
          traceFailure(failure);
          if (created && getState().mealPlans.pdfOnPhone[userID] === created) return open();
          return getErrorResponseData(failure) ? EMPTY : of(showInfo('', strings.dialogs.errorNoConnection));
        }),
        untilUserSwitched(actions),
        startWithEndWith(openingMealPlanPdf(true), openingMealPlanPdf(false)),
      );
    }),
  );

/**
 * Whether the server has received the PDF. Then the client's current plan has the PDF's name and isn't the plan that it
 * replaces.
 */
const hasArrived = ({ fileInfo: { mealPlanName, replaces } }: UploadQueueItem, plan?: MealPlanRecord) =>
  plan?.mealPlanType === MealPlanTypes.file && plan.mealPlanName === mealPlanName && plan.id !== replaces;

/**
 * Removes the PDF from the upload queue and asks the trainer whether it should replace the newer plan. If the trainer agrees,
 * adds the PDF to the queue again.
 */
const addSubjectToQuestion = (
  newer: MealPlanRecord,
  { id, fileInfo }: UploadQueueItem,
  { dispatch, getState }: StoreHandle,
) => {
  const { replace, replaceText, replaceTitle } = strings.mealPlannerStrings.uploadPDF;
  const clientName = getClientName(fileInfo.attachTo)(getState());
  const again = addFile({ type: MEAL_PLAN_PDF, fileInfo: { ...fileInfo, replaces: newer.id } });
  return [
    showPromt(replaceTitle, replaceText(clientName, fileInfo.mealPlanName), [
      { text: strings.dialogs.cancel, style: 'cancel' },
      { text: replace, onPress: () => dispatch(again) },
    ]),
    cancelUpload({ id }),
  ];
};

/**
 * Uploads a PDF as a client's meal plan, then deletes the plan that existed when the PDF was selected. If there is a newer
 * plan, asks the trainer first. After a failure and before a new attempt, checks whether the PDF has arrived, because the
 * response may have been lost.
 */
export const uploadMealPlanFileEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(uploadMealPlanFile),
    mergeMap(({ payload: { file } }) => {
      const { fileService, mealPlanService, User } = services;
      const { getState } = store;
      const { id } = file;
      const { attachTo, attachType, uri, fileName, contentType, mealPlanName, replaces } = file.fileInfo as FileInfo;
      // Shows the loading indicator only while this client is selected.
      const indicate = (inProgress: boolean) =>
        defer(() => (User.id(getState()) === attachTo ? of(showActivityIndicator(inProgress)) : EMPTY));

      const plan$ = mealPlanService.get$(attachTo);
      const isOld = (plan?: MealPlanRecord) => plan?.id === replaces;

      const record = { attachTo, uri, filename: fileName, fileType: contentType, attachType };
      const upload$ = fileService.uploadFile$({ ...record, mealPlan: { name: mealPlanName } }, uploadProgress).pipe(
        filter(fileService.isUploadProgressAction),
        catchError((failure) =>
          plan$.pipe(mergeMap((plan) => (hasArrived(file, plan) ? EMPTY : throwError(() => failure)))),
        ),
      );
      /**
       * Deletes the old plan. The request has no plan id and always deletes the current plan, so first checks that this isn't
       * the new PDF.
       */
      const removeOld$ = plan$.pipe(
        catchFailure(),
        filter((plan) => replaces !== undefined && isOld(plan) && plan?.mealPlanType !== MealPlanTypes.en),
        mergeMap((plan) => mealPlanService.deleteMealPlan$(attachTo, plan)),
        ignoreElements(),
      );
      /** Removes earlier failed uploads, which would otherwise still ask to try again. */
      const dropFailed = defer(() =>
        getState()
          .uploader.queue.filter(
            ({ type, failed, fileInfo }) => type === MEAL_PLAN_PDF && failed && fileInfo.attachTo === attachTo,
          )
          .map(({ id }) => cancelUpload({ id })),
      );
      const finish$ = defer(() => {
        takenFiles.drop(uri).catch(crashLogger.recordError);
        return concat(loadNewMealPlan(services, attachTo), dropFailed, of(nextFile({ id })));
      });
      const wasSent = file.failed !== undefined;
      const send$ = plan$.pipe(
        mergeMap((plan): ObservableInput<Action> => {
          if (wasSent && hasArrived(file, plan)) return finish$;
          return !plan || isOld(plan) ? concat(upload$, removeOld$, finish$) : addSubjectToQuestion(plan, file, store);
        }),
      );
      return concat(
        indicate(true),
        send$.pipe(catchFailure<Action>(uploadFailed({ id })), untilCancelled(actions, file)),
        indicate(false),
      );
    }),
  );

/**
 * After a restart, asks whether to continue the upload of a PDF that was interrupted when the app was killed. Asks because the
 * trainer may be on another screen and wouldn't notice a failure there. If the server already has the PDF, finishes the upload
 * without asking.
 */
export const restoredPdfEpic: Epic = (actions, { dispatch, getState }, { mealPlanService }) =>
  actions.pipe(
    ofType(appStartFinished),
    mergeMap(() => getState().uploader.queue.filter(({ type, failed }) => type === MEAL_PLAN_PDF && failed)),
    mergeMap((file) => {
      const { id, fileInfo } = file;
      const again = retryUpload({ id });
      const { uploadFailed, tryAgain } = strings.mealPlannerStrings.uploadPDF;
      const question = showPromt(uploadFailed, `${(fileInfo as FileInfo).mealPlanName}\n${tryAgain}`, [
        { text: strings.dialogs.cancel, style: 'cancel', onPress: () => dispatch(cancelUpload({ id })) },
        { text: strings.dialogs.tryAgain, onPress: () => dispatch(again) },
      ]);
      return mealPlanService.get$(fileInfo.attachTo).pipe(
        map((plan): Action => (hasArrived(file, plan) ? again : question)),
        catchFailure<Action>(question),
      );
    }),
  );
