import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { RouteNames } from '@/common/navigation/routeNames';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getFeatureLink } from '@/core/support/links';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { useLink } from '@/feature/home/more/sections/useSettingRows';
import { emailAppSupport } from '@/feature/home/support/actions';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import type { SettingsRow, SettingsSection } from '@/ui/settings/types';

const texts = strings.moreMenu;
const { fAQclientLink, helpCenterLink, privacyLink, tosClientsLink, tosTrainersLink, Xol } = appConstants;

/** The rows for help and feedback. The clubs of the parent company have their own customer service. */
export const useSupportSection = (): SettingsSection => {
  const dispatch = useDispatch();
  const link = useLink();
  const isTrainer = useAppSelector(User.isTrainer);
  const isBasicMember = useAppSelector(User.isBasicMember);
  const isClub = useAppSelector(Group.isClub);
  const { addons, permission } = useAppSelector(Group.settings) ?? {};
  const { supportPhone, supportEmail } = addons?.xol ?? {};
  const mayReport = isTrainer ? permission?.enableTrainerSupport : permission?.enableClientSupport;

  const row = (
    name: string,
    icon: IconDefinition | undefined,
    onPress: () => void,
    more: Partial<SettingsRow> = {},
  ): SettingsRow => ({ id: name, name, icon, onPress, ...more });
  const counted = (run: () => void, event: (typeof EVENT_ACTION)[keyof typeof EVENT_ACTION]) => () => {
    run();
    dispatch(qlUsageThrowEvent(event));
  };
  const help = isClub ? Xol.helpCenterLink : helpCenterLink;
  return {
    title: capitalizeFirstLetterOfString(texts.title.support),
    data: [
      link(texts.startedVideo, icons.farCirclePlay, RouteNames.WatchGettingStartedVideo, {
        hide: isBasicMember || isClub,
      }),
      row(
        texts.callCustomerCare,
        icons.farPhone,
        counted(
          () => externalLinks.makePhoneCall(supportPhone || Xol.customerCarePhone),
          EVENT_ACTION.APP_CALL_CUSTOMER_CARE,
        ),
        { hide: !isClub },
      ),
      row(
        texts.emailCustomerCare,
        icons.farEnvelope,
        counted(
          () => externalLinks.openApp(supportEmail ? `mailto:${supportEmail}` : Xol.customerCareEmail),
          EVENT_ACTION.APP_EMAIL_CUSTOMER_CARE,
        ),
        { hide: !isClub },
      ),
      row(
        texts.suggestFeature,
        icons.farLightbulbOn,
        counted(() => externalLinks.openLink(getFeatureLink(isTrainer, isClub)), EVENT_ACTION.APP_SUGGEST_NEW_FEATURE),
      ),
      row(texts.reportBug, icons.farBug, () => dispatch(emailAppSupport()), { hide: !mayReport }),
      isTrainer
        ? row(texts.helpCenter, icons.farCircleQuestion, () => externalLinks.openLink(help))
        : row(texts.helpFAQs, icons.farCircleQuestion, () => externalLinks.openLink(fAQclientLink), {
            hide: !fAQclientLink,
          }),
      row(texts.tos, undefined, () => externalLinks.openLink(isTrainer ? tosTrainersLink : tosClientsLink)),
      row(texts.privacy, undefined, () => externalLinks.openLink(privacyLink), { paddingBottom: true }),
    ],
  };
};
