import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import {
  FreezeFrequency,
  FreezeType,
  type MembershipDetails,
  type MembershipPlan,
  MembershipStatus,
} from '@/feature/purchases/membership/types';
import {
  type ClubPaymentMethod,
  type PaymentDue,
  PaymentMethodTypes,
  type PosTransaction,
} from '@/feature/purchases/paymentInfo/types';
import type { Seed } from '../business';
import { overdueOf } from '../clubBilling';
import { eastPier } from './locations';

/** A member's data in the club's billing system. Amounts are in cents. The API converts them to dollars. */
export type ClubMember = {
  memberId: string;
  /** Without the overdue amount, which is the sum of the invoices. */
  details: Omit<MembershipDetails, 'overdueAmount'>;
  billing: { frequency: FreezeFrequency; freezeType: FreezeType; price: string };
  invoices: { name: string; cents: number }[];
  methods: ClubPaymentMethod[];
  /** All charges, the oldest first. */
  charges: { accountInfoId: string; cents: number; name: string }[];
  /** The newest payment comes first. */
  dues: PaymentDue[];
  /** The oldest purchase comes first. */
  purchases: PosTransaction[];
  relatives: { memberId: string; firstName: string; lastName: string; purchases: PosTransaction[] }[];
  /** The fee for leaving before the end of the agreement. */
  cancelFee: number;
  /** If true, an advance payment stays as credit, and the next payment isn't reduced. */
  keepsCredit?: boolean;
  /** If true, a new plan or a freeze is paid at once, but starts next month. */
  changesNextMonth?: boolean;
  /**
   * The overdue amount in the membership's record, in cents. The record is updated only at night, so the invoices are more up
   * to date.
   */
  overdueLastNight?: number;
  isGracefulPeriod?: boolean;
  /** The date of the next payment without the freeze. */
  paymentBeforeFreeze?: string;
};

declare module '../business' {
  interface Business {
    /** The members by user id. */
    clubMembers: Record<number, ClubMember>;
    membershipPlans: (MembershipPlan & { promoCode?: string })[];
    /** Payment methods that were entered on the pay page but not saved yet. The key is the id without dashes. */
    payPageEntries: Record<string, { userID: number; method: ClubPaymentMethod }>;
  }
}

const { name: club, address1, city, state, zipCode } = eastPier;
const clubAddress = {
  clubName: club,
  clubStreet: address1,
  clubAddress: `${city}, ${state} ${zipCode}`,
  phoneNumber: '206-555-0102',
  phoneNumberExtension: '12',
};

const day = (days: number) => getAPIFormattedDate(dayjs().add(days, 'day'));
const inMonths = (months: number) => getAPIFormattedDate(dayjs().add(months, 'month'));

export const card = (
  accountInfoId: string,
  creditCardType: string,
  [first, last]: [string, string],
  lastFour: string,
  monthsLeft: number,
  paymentSlots: string[] = [],
): ClubPaymentMethod => {
  const end = dayjs().startOf('month').add(monthsLeft, 'month');
  return {
    accountInfoId,
    paymentMethodType: PaymentMethodTypes.CREDIT_CARD,
    paymentSlots,
    creditCardInfo: {
      creditCardFirstName: first,
      creditCardLastName: last,
      creditCardType,
      creditCardAccountNumberLastFour: lastFour,
      creditCardExpMonth: end.format('MM'),
      creditCardExpYear: end.format('YYYY'),
    },
  };
};

/** Returns the same payment every few months, for the last two years. */
const duesOf = (cents: number, every: number, method: string): PaymentDue[] =>
  Array.from({ length: Math.floor(24 / every) }, (_, index) => ({
    date: getAPIFormattedDate(
      dayjs()
        .subtract(12, 'day')
        .subtract(index * every, 'month'),
    ),
    description: every === 12 ? 'Yearly membership dues' : 'Monthly membership dues',
    paid: cents / 100 + (index === 4 ? 10 : 0),
    lateFee: index === 4 ? 10 : 0,
    serviceFee: 0,
    location: club,
    method,
  }));

const goods: [name: string, price: number][] = [
  ['Protein shake', 6.5],
  ['Water bottle', 2.25],
  ['Towel rental', 3],
  ['Personal training, single session', 65],
  ['Smoothie', 7.75],
  ['Padlock', 12],
];
const sale = (daysAgo: number, [description, price]: (typeof goods)[number], method: string): PosTransaction => {
  const tax = Math.round(price * 10) / 100;
  return {
    date: day(-daysAgo),
    description,
    price,
    tax,
    paid: Math.round((price + tax) * 100) / 100,
    location: club,
    method,
  };
};
/** Returns a purchase every few weeks. Some days have the same purchase twice. */
const purchasesOf = (weeks: number, method: string, first = 0) =>
  Array.from({ length: Math.floor(104 / weeks) }, (_, index) => index)
    .flatMap((index) => {
      const sold = sale(index * weeks * 7 + 3, goods[(index + first) % goods.length], method);
      return index % 5 === 1 ? [sold, { ...sold }] : [sold];
    })
    .reverse();

const mia: ClubMember = {
  memberId: 'M2100',
  details: {
    membershipStatus: MembershipStatus.Active,
    agreementNumber: 'HC-2100-4471',
    agreementBegan: inMonths(-26),
    agreementTerm: '12 months',
    membershipType: 'Harbour Plus',
    downPayment: 99,
    autoRenew: true,
    autoRenewCancellable: true,
    nextPayment: 59,
    nextPaymentDate: day(18),
    isPrimaryMember: true,
    isProspect: false,
    isFrozen: false,
    isFreezeManagementEnabled: true,
    barcodeValidityMinutes: 1,
    ...clubAddress,
  },
  billing: { frequency: FreezeFrequency.Monthly, freezeType: FreezeType.Billing, price: '59.00' },
  invoices: [
    { name: 'Locker rental', cents: 1999 },
    { name: 'Guest pass', cents: 3000 },
  ],
  methods: [
    card('A2101', 'Visa', ['Mia', 'Lindholm'], '4242', 26, ['ClubBilling', 'CardOnFile']),
    card('A2102', 'MasterCard', ['Mia', 'Lindholm'], '5454', 1),
    card('A2103', 'American Express', ['Jon', 'Lindholm'], '1009', -3),
    {
      accountInfoId: 'A2104',
      paymentMethodType: PaymentMethodTypes.EFT,
      paymentSlots: [],
      clubAccountBankAccount: {
        accountFirstName: 'Mia',
        accountLastName: 'Lindholm',
        accountNumberLastFour: '0199',
        accountBankName: 'PORT ALDER SAVINGS BANK',
      },
    },
  ],
  charges: [],
  dues: duesOf(5900, 1, 'Visa 4242'),
  purchases: purchasesOf(3, 'Visa 4242'),
  relatives: [{ memberId: 'M2102', firstName: 'Jon', lastName: 'Lindholm', purchases: purchasesOf(7, 'Visa 4242', 2) }],
  cancelFee: 7500,
};

/** A member who pays once a year, has no overdue payments and can leave at any time. */
const robin: ClubMember = {
  ...mia,
  memberId: 'M4200',
  details: {
    ...mia.details,
    agreementNumber: 'HC-4200-0912',
    agreementBegan: inMonths(-24),
    agreementTerm: 'Open',
    membershipType: 'Harbour Basic',
    downPayment: 0,
    nextPayment: 420,
    nextPaymentDate: day(165),
  },
  billing: { frequency: FreezeFrequency.Quarterly, freezeType: FreezeType.Period, price: '105.00' },
  invoices: [],
  methods: [card('A4201', 'Discover', ['Robin', 'Vale'], '1117', 30, ['ClubBilling', 'CardOnFile'])],
  charges: [],
  dues: duesOf(42000, 12, 'Discover 1117').map((due, index) => ({ ...due, date: day(-200 - index * 365) })),
  purchases: [],
  relatives: [],
  cancelFee: 0,
};

/** A guest with a guest pass. */
export const guestOfClub: ClubMember = {
  ...robin,
  memberId: 'M2200',
  details: {
    ...clubAddress,
    membershipStatus: MembershipStatus.Active,
    membershipType: '7-day guest pass',
    isProspect: true,
    isPrimaryMember: true,
    barcodeValidityMinutes: 1,
  },
  methods: [],
  charges: [],
  dues: [],
};

/** A member who checks in with a barcode and has one overdue payment. */
const lena: ClubMember = {
  ...robin,
  memberId: 'M3100',
  details: {
    ...robin.details,
    agreementNumber: 'CG-3100',
    membershipType: 'Corner Gym',
    nextPayment: 25,
    nextPaymentDate: day(9),
    clubName: 'Corner Gym',
    barcodeValidityMinutes: undefined,
  },
  billing: { frequency: FreezeFrequency.Monthly, freezeType: FreezeType.Billing, price: '25.00' },
  invoices: [{ name: 'Monthly dues', cents: 2500 }],
  methods: [card('A3101', 'Visa', ['Lena', 'Haas'], '3101', 14, ['ClubBilling', 'CardOnFile'])],
  charges: [],
  dues: duesOf(2500, 1, 'Visa 3101'),
};

const included = (...lines: string[]) => lines.map((line) => `<p>${line}</p>`).join('\n');
const terms = (name: string, paragraphs: number) =>
  `<h2>${name}</h2>${Array.from(
    { length: paragraphs },
    (_, index) =>
      `<p>${index + 1}. Members keep to the rules of the house, put the weights back, and leave lockers empty at night. The club may change its hours on public holidays.</p>`,
  ).join('')}`;

type Offer = Pick<MembershipPlan, 'renewalInformation'> & {
  name: string;
  monthly: number;
  today: number;
  features: string[];
  months?: number;
  paragraphs?: number;
  promoCode?: string;
};
const dollars = (amount: number) => `$${amount.toFixed(2).replace(/\B(?=(\d{3})+\.)/g, ',')}`;

const offers: Offer[] = [
  {
    name: 'Harbour Gold',
    monthly: 89,
    today: 49,
    months: 12,
    paragraphs: 24,
    renewalInformation: { term: 'Auto Renew to Open', renewalFrequency: 'monthly' },
    features: ['All clubs', 'All classes', 'Sauna &amp; pool', 'Two guests a month', 'Free&nbsp;parking'],
  },
  {
    name: 'Harbour Plus',
    monthly: 59,
    today: 29,
    months: 12,
    paragraphs: 18,
    renewalInformation: { term: '12 months' },
    features: ['One club', 'All classes', 'Sauna'],
  },
  {
    name: 'Harbour Basic',
    monthly: 39,
    today: 0,
    paragraphs: 1,
    renewalInformation: { term: 'None' },
    features: ['One club', 'Gym floor'],
  },
  { name: 'One year, paid at once', monthly: 0, today: 1020, features: ['All clubs', 'All classes'] },
  { name: 'Early Bird', monthly: 32, today: 19, features: ['Weekdays until noon', 'Gym floor', 'Classes until noon'] },
  { name: 'Student', monthly: 29, today: 0, features: ['One club', 'Gym floor', 'Valid student card needed'] },
  { name: 'Family', monthly: 139, today: 79, months: 12, features: ['Two adults', 'All children', 'Childcare'] },
  { name: 'Swimmers', monthly: 45, today: 15, features: ['Pool', 'Sauna'] },
  {
    name: 'Spring Gold',
    monthly: 69,
    today: 0,
    months: 12,
    promoCode: 'SPRING',
    features: ['All clubs', 'All classes'],
  },
];

const toPlan = ({ name, monthly, today, months, paragraphs = 6, features, ...rest }: Offer, index: number) => {
  const tax = Math.round(today * 9) / 100;
  const down = today
    ? [{ name: monthly ? 'Joining fee' : 'Membership', total: dollars(today), subTotal: dollars(today - tax) }]
    : [];
  return {
    ...rest,
    planId: `P${501 + index}`,
    planName: name,
    scheduleTotalAmount: dollars(monthly),
    scheduleFrequency: monthly ? 'per month' : undefined,
    downPaymentTotalAmount: dollars(today),
    totalContractValue: dollars(today + monthly * (months ?? 1)),
    agreementDescriptionDecoded: included(...features),
    agreementTermsDecoded: terms(name, paragraphs),
    schedules: monthly
      ? [
          {
            profitCenter: 'Membership dues',
            scheduleAmount: dollars(monthly),
            scheduleDueDate: inMonths(1),
            numberOfPayments: months,
            defaultChecked: true,
            addon: false,
          },
        ]
      : [],
    downPayments: down,
    clubFees:
      // The more expensive plans have this fee, and so does the plan with a single payment.
      monthly > 50 || !monthly
        ? [
            {
              feeName: 'Annual club fee',
              feeAmount: '$39.00',
              feeDueDate: dayjs().add(3, 'month').format('MMM D, YYYY'),
            },
          ]
        : [],
    paymentMethod: 'ALL',
  };
};

export const seedClubMembers: Seed = (business) => {
  const idOf = (key: string) => business.accounts.find((account) => account.key === key)?.id ?? 0;
  business.clubMembers = structuredClone({
    [idOf('clubClient')]: mia,
    [idOf('robinAtClub')]: robin,
    [idOf('prospect')]: guestOfClub,
    [idOf('lightAppClient')]: lena,
  });
  // The record isn't updated before the next night. So it still shows a debt that is paid today.
  for (const member of Object.values(business.clubMembers)) member.overdueLastNight = overdueOf(member) || undefined;
  business.membershipPlans = offers.map(toPlan);
  business.payPageEntries = {};
};
