import { ignoreElements, map, tap } from 'rxjs';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { harbrookForgotPassword, harbrookLogin, harbrookReDirectLogin } from '@/feature/signIn/enterprise/actions';
import { authorizeDirectLogin } from '@/feature/signIn/login/actions';

const harbrookLoginEpic: Epic = (actions, _store, { WhiteLabel }) =>
  actions.pipe(
    ofType(harbrookLogin),
    map(({ payload }) => authorizeDirectLogin({ ...payload, appCode: WhiteLabel.appCode() })),
  );

const harbrookRedirectLoginEpic: Epic = (actions, _store, { Enterprise }) =>
  actions.pipe(
    ofType(harbrookReDirectLogin),
    tap(() => externalLinks.openAppOrBrowser(Enterprise.Harbrook.openLink, Enterprise.Harbrook.downloadLink)),
    ignoreElements(),
  );

const harbrookForgotPasswordEpic: Epic = (actions, _store, { Enterprise }) =>
  actions.pipe(
    ofType(harbrookForgotPassword),
    tap(() => externalLinks.openLink(Enterprise.Harbrook.forgotPasswordLink)),
    ignoreElements(),
  );

export const enterpriseLoginEpics = combineEpics(
  harbrookLoginEpic,
  harbrookRedirectLoginEpic,
  harbrookForgotPasswordEpic,
);
