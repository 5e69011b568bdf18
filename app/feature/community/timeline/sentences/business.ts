import { getFormattedDate } from '@/common/dates/dateHelpers';
import { strings } from '@/core/strings/strings';
import {
  type Builder,
  buildProgramLink,
  buildUserLink,
  nameOf,
  nameThing,
  type Piece,
} from '@/feature/community/timeline/links';
import type { ActivityData } from '@/feature/community/timeline/types';

// Sentences about accounts

export const getClientSetup: Builder = ({ user }) => [buildUserLink(user), 'set up their account'];
export const getTrainerSetup: Builder = ({ user }) => [
  buildUserLink(user, { possessive: true }),
  'account was set up by their trainer',
];
export const getAutoImportedUser: Builder = ({ user }) => [buildUserLink(user), 'was added automatically'];

const apps: Record<string, string | undefined> = {
  facebook: 'Facebook',
  mFP: strings.connectApps.mfp,
  withings: strings.connectApps.withings,
  fitbit: strings.connectApps.fitbit,
};
export const getThirdPartyConnect: Builder = ({ user, data: { connectedApp = '' } }) => [
  buildUserLink(user),
  `connected ${(apps[connectedApp] ?? connectedApp) || 'another app'}`,
];

export const getUnknownActivity: Builder = ({ user }) => [
  buildUserLink(user),
  'did something that this version of the app can’t show yet',
];

// Sentences about payments

const invoiceOf = ({ invoice }: ActivityData) =>
  nameThing({ name: invoice?.number && `invoice ${invoice.number}` }, 'their invoice');
const planOf = ({ plan }: ActivityData) => nameThing(plan, 'The purchase');
const startOf = ({ subscription }: ActivityData) =>
  subscription?.startDate ? `${getFormattedDate(subscription.startDate)} ` : 'soon ';

export const getPaymentDispute: Builder = ({ user, data }) => {
  switch (data.dispute?.status) {
    case 'needsResponse':
      return [buildUserLink(user), 'opened a ', 'dispute ', 'which needs a response '];
    case 'lost':
    case 'won':
      return ['The ', 'dispute ', 'opened by ', buildUserLink(user), `has been ${data.dispute.status} `];
    default:
      return [];
  }
};

const ORDINALS = ['first', 'second', 'third'];
export const getPaymentFailed: Builder = ({ user, data }) => {
  const { retryCount: count = 0, willRetry, isArchived } = data;
  const owner = buildUserLink(user, { possessive: true });
  const invoice = invoiceOf(data);
  if (count === 1 || count === 2 || (count === 3 && willRetry)) {
    return [owner, `${ORDINALS[count - 1]} payment attempt for `, invoice, 'failed '];
  }
  if (willRetry) return count > 3 ? [owner, 'attempt ', `${count} `, 'for ', invoice, 'failed '] : [];
  return [
    owner,
    'last payment attempt for ',
    invoice,
    'failed. ',
    Boolean(isArchived) && ' Their account has been archived',
  ];
};

export const getAddCreditCard: Builder = ({ user }) => [buildUserLink(user), 'added a credit card'];
export const getUpdateCreditCard: Builder = ({ user }) => [buildUserLink(user), 'updated their credit card'];
export const getPaymentInvitation: Builder = ({ user, data }) => [
  buildUserLink(user),
  'was invited to buy ',
  nameThing(data.plan, 'a product'),
];
export const getPaymentInvoice: Builder = ({ user, data }) => [buildUserLink(user), 'paid ', invoiceOf(data)];
export const getPaymentRefund: Builder = ({ user, data }) => [
  buildUserLink(user),
  'got a refund for ',
  invoiceOf(data),
];
export const getPaymentSelfCancel: Builder = ({ user, data }) => [
  buildUserLink(user),
  'canceled ',
  nameThing(data.plan, 'a purchase'),
];
export const getPaymentDeclinePurchase: Builder = ({ user, data }) => [
  buildUserLink(user),
  'declined ',
  nameThing(data.plan, 'a purchase'),
];

export const getPaymentTrainerPurchase: Builder = ({ user, data }) => [
  planOf(data),
  'for ',
  buildUserLink(user),
  ...(data.subscription?.status === 'upcoming'
    ? ['was successfully set up and will start ', startOf(data)]
    : ['was successfully set up ']),
];

export const getPaymentNewClientPurchase: Builder = ({ user, data }) => {
  const status = data.subscription?.status;
  const pieces: Piece[] = [
    'A new client ',
    buildUserLink(user),
    'just purchased ',
    nameThing(data.plan, 'a product'),
    'through the web store',
  ];
  if (status === 'active') pieces.push('. ', planOf(data), 'was successfully set up ');
  if (status === 'upcoming') {
    pieces.push('. ', planOf(data), 'was successfully set up and will start on ', startOf(data));
  }
  return pieces;
};

export const getPaymentInvitationPurchase: Builder = ({ user, data }) => {
  const plan = planOf(data);
  const setUp = 'was successfully set up ';
  if (data.plan?.type !== 'plan') return [plan, setUp];
  const added = [buildUserLink(user), 'added their credit card. ', plan];
  switch (data.subscription?.status) {
    case 'upcoming':
      return [...added, `${setUp}and will start on `, startOf(data)];
    case 'active':
      return [...added, `${setUp}and starts today `];
    default:
      return [...added, setUp];
  }
};

// Sentences about changes that were made to a client automatically

type Things = NonNullable<ActivityData['userGroups']>;
const namesOf = (things: Things) => things.flatMap(({ name }) => name ?? []);
const shorten = ([first, second, ...more]: string[], and: string) => {
  if (!second) return first;
  return more.length ? `${first}, ${second}, and ${more.length} more` : `${first}${and}${second}`;
};

const getProgramTypeText = ({ program, copyProgram: copy, addonPrograms }: ActivityData): Piece[] => {
  const addons = addonPrograms ?? [];
  if (!program && !copy && !addons.length) return [];
  const last = addons.at(-1);
  return [
    'subscribed to ',
    ...(program ? [buildProgramLink(program), 'as their main program '] : []),
    ...(!program && copy ? ['a custom client program copied from ', buildProgramLink(copy)] : []),
    ...(last && (program || copy) ? ['and '] : []),
    ...addons.slice(0, -1).flatMap((addon) => [buildProgramLink(addon), ', ']),
    ...(addons.length > 1 ? ['and '] : []),
    ...(last ? [buildProgramLink(last), 'as add-on programs '] : []),
    ...(program && copy ? ['and ', buildProgramLink(copy), 'was copied as a custom client program '] : []),
  ];
};

export const getPaymentAutomation: Builder = ({ user, data }) => {
  const { trainer, mealPlan, program } = data;
  const groups = namesOf(data.userGroups ?? []);
  const tags = namesOf(data.userTags ?? []);
  const [G, T] = [groups.length > 0, tags.length > 0];
  const plan = `meal plan was updated to "${mealPlan?.name ?? ''}"`;
  const kinds = getProgramTypeText(data);
  if (mealPlan && !trainer && !G && !T && !program) {
    return [buildUserLink(user, { possessive: true }), plan];
  }
  const hasMore = Boolean(trainer || mealPlan);
  const afterProgram = () => {
    if (G && T) return ', ';
    if (G || T) return hasMore ? ', ' : ' and was ';
    return trainer ? ' and was ' : '';
  };
  const afterGroups = () => {
    if (T) return hasMore ? ', ' : ' and was ';
    return trainer ? ' and was ' : '';
  };
  const changes = [
    ...kinds,
    kinds.length > 0 && afterProgram(),
    G && `automatically added to ${shorten(groups, ', ')}${afterGroups()}`,
    T && `tagged ${shorten(tags, ' and ')}${trainer ? ' and was ' : ''}`,
    trainer && `assigned to ${nameOf(trainer) || 'another trainer'}`,
    mealPlan && ` and their ${plan}`,
  ];
  // If the changed items were deleted since, only says that the client was updated.
  return [buildUserLink(user), 'was ', ...(changes.some(Boolean) ? changes : ['updated automatically'])];
};
