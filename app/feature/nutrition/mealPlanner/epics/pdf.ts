import { catchError, concat, defer, EMPTY, exhaustMap, filter, map, mergeMap, of } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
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
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  openingMealPlanPdf,
  openPdfDoc,
  saveMealPlanPdfInfo,
  showActivityIndicator,
  storeMealPlan,
  uploadMealPlanFile,
} from '@/feature/nutrition/mealPlanner/actions/plan';
import { loadMealPlan } from '@/feature/nutrition/mealPlanner/epics/plan';
import { getMealPlanType, mealPlanByUserId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { MealPlanTypes } from '@/feature/nutrition/mealPlanner/types/plan';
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
      const open = (...then: Action[]) =>
        FileViewer.open$(path, mealPlanName).pipe(
          mergeMap(() => then),
          catchFailure<Action>(showInfo(strings.dialogs.error, strings.attachment.errorOnFileType)),
        );
      if (info.cached) return open(opened);

      const address = isEn
        ? mealPlanService.getPDFUrl$(userID).pipe(map(({ mealPlanPDFUrl }) => mealPlanPDFUrl))
        : fileService.getUrl$(info.attachmentID ?? 0).pipe(map(({ url }) => url));
      return address.pipe(
        mergeMap((url) => fileService.downloadS3File$(path, url)),
        filter(({ respInfo }) => respInfo.status === SUCCESS_CODE),
        mergeMap(() => open(saveMealPlanPdfInfo(userID, created), opened)),
        catchError((failure) => {
          traceFailure(failure);
          if (created && getState().mealPlans.pdfOnPhone[userID] === created) return open(opened);
          return getErrorResponseData(failure) ? EMPTY : of(showInfo('', strings.dialogs.errorNoConnection));
        }),
        whileInView(actions),
        startWithEndWith(openingMealPlanPdf(true), openingMealPlanPdf(false)),
      );
    }),
  );

/** A client has one plan, so a new PDF takes the place of the plan that is there. */
export const uploadMealPlanFileEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(uploadMealPlanFile),
    mergeMap(({ payload: { file } }) => {
      const { fileService, mealPlanService, User } = services;
      const { attachTo, attachType, uri, fileName, contentType, mealPlanName } = file.fileInfo as FileInfo;
      const replaced = mealPlanByUserId(attachTo)(getState());
      const isReplacing = replaced?.attachment || replaced?.mealPlanType === MealPlanTypes.planner;
      // By then the trainer may be with another client, who has nothing to do with it.
      const indicate = (inProgress: boolean) =>
        defer(() => (User.id(getState()) === attachTo ? of(showActivityIndicator(inProgress)) : EMPTY));

      const remove = () =>
        mealPlanService.deleteMealPlan$(attachTo).pipe(mergeMap((): Action[] => storeMealPlan(undefined, attachTo)));
      const record = { attachTo, uri, filename: fileName, fileType: contentType, attachType };
      const upload = fileService
        .uploadFile$({ ...record, mealPlan: { name: mealPlanName } }, uploadProgress)
        .pipe(filter(fileService.isUploadProgressAction));
      /** Earlier attempts would otherwise go on asking to be repeated. */
      const dropFailed = defer(() =>
        getState()
          .uploader.queue.filter(
            ({ type, failed, fileInfo }) => type === MEAL_PLAN_PDF && failed && fileInfo.attachTo === attachTo,
          )
          .map(({ id }) => cancelUpload({ id })),
      );
      const sent = defer(() => {
        takenFiles.drop(uri).catch(crashLogger.recordError);
        return concat(loadMealPlan(services, attachTo), dropFailed, of(nextFile({ id: file.id })));
      });
      return concat(
        indicate(true),
        concat(isReplacing ? remove() : EMPTY, upload, sent).pipe(
          catchFailure<Action>(uploadFailed({ id: file.id })),
          untilCancelled(actions, file),
        ),
        indicate(false),
      );
    }),
  );

/** What a kill has cut off doesn't go on by itself. The trainer may be anywhere then, and has to hear of it. */
export const restoredPdfEpic: Epic = (actions, { dispatch, getState }) =>
  actions.pipe(
    ofType(appStartFinished),
    mergeMap(() => getState().uploader.queue.filter(({ type, failed }) => type === MEAL_PLAN_PDF && failed)),
    map(({ id, fileInfo }) => {
      const { uploadFailed, tryAgain } = strings.mealPlannerStrings.uploadPDF;
      return showPromt(uploadFailed, `${(fileInfo as FileInfo).mealPlanName}\n${tryAgain}`, [
        { text: strings.dialogs.cancel, style: 'cancel', onPress: () => dispatch(cancelUpload({ id })) },
        { text: strings.dialogs.tryAgain, onPress: () => dispatch(retryUpload({ id })) },
      ]);
    }),
  );
