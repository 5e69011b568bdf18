const clientLinks = [
  'quillmoor://widget.calendar.add',
  'quillmoor://widget.cardio.add',
  'quillmoor://widget.workout.add',
  'quillmoor://widget.health_kit.open',
  'quillmoor://widget.body_stats.add',
  'quillmoor://widget.meal.open',
  'quillmoor://widget.steps.open',
  'quillmoor://widget.caloric_burn.open',
  'quillmoor://widget.nutrition.open',
  'quillmoor://widget.dash.open',
  'quillmoor://widget.calendar_item.open',
] as const;
export type ClientLink = (typeof clientLinks)[number];

const trainerLinks = [
  'quillmoor://widget.messenger.open',
  'quillmoor://widget.clients.add',
  'quillmoor://widget.appointment.add',
  'quillmoor://widget.appointment.open',
] as const;
export type TrainerLink = (typeof trainerLinks)[number];

/**
 * The links with which a partner company's web page leads back to the app, after the user has connected an account
 * there. Each company has its own format.
 */
const externalLinks = [
  'quillmoor://action=oAuth.link&result=garminSuccess',
  'quillmoor://action=oAuth.link&result=garminCancel',
  'quillmoor://action=oAuth.link&result=success',
  'quillmoor:///?action=oAuth.link&result=failed#_=_',
] as const;
export type ExternalLink = (typeof externalLinks)[number];

const isOneOf =
  <Link extends string>(links: readonly Link[]) =>
  (link: string): link is Link =>
    (links as readonly string[]).includes(link);

/* Takes the `base` of a link, as `splitLink` returns it. So do the other functions here, except `isExternalLink`. */
export const isClientLink = isOneOf(clientLinks);
export const isTrainerLink = isOneOf(trainerLinks);
/** True for a link from a partner company's page. Pass the whole link, not only its `base` without the parameters. */
export const isExternalLink = isOneOf(externalLinks);
export const isPartnersLink = isOneOf(['quillmoor://perkville']);
export const isProspectSignUpLink = isOneOf(['quillmoor://prospect_sign_up']);
