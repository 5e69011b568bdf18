/*
 * Checks the entries whose wording depends on a number, a flag or a missing value. A table runs
 * the counted texts through 0, 1 and 2 and compares just the phrase with the noun. The remaining
 * tests compare whole sentences or telling parts of them, and join several messages where they
 * have to read as one. Everything is reached through the shared `strings` object.
 */
import { strings } from './strings';

/**
 * The groups are read while the module loads, as is the table below. If a nested group such as
 * `membership.freeze` went missing, the whole file would fail before a single test ran.
 */
const { appointmentSelfBooking, appt, convertProspect, groupChallenges, groups, mealPlannerStrings, membership } =
  strings;
const { paymentInfoXOL } = strings;

// The expected texts for 0, 1 and 2. The entries differ for 0, and one of them has no singular.
test.each<[string, (count: number) => string, string[]]>([
  ['paymentNotAvailable', paymentInfoXOL.paymentNotAvailable, ['0 minutes', '1 minute', '2 minutes']],
  ['duration', appointmentSelfBooking.duration, ['', '1 minute', '2 minutes']],
  ['selfCancelPolicy', appointmentSelfBooking.selfCancelPolicy, ['0 hours', '1 hour', '2 hours']],
  ['xolSelfCancelMinutes', appointmentSelfBooking.xolSelfCancelMinutes, ['0 minutes', '1 minutes', '2 minutes']],
  ['xolSelfCancelHours', appointmentSelfBooking.xolSelfCancelHours, ['0 hours', '1 hour', '2 hours']],
  ['xolSelfCancelDays', appointmentSelfBooking.xolSelfCancelDays, ['0 days', '1 day', '2 days']],
  ['membersAmount', groups.membersAmount, ['0 members', '1 member', '2 members']],
  ['monthsToFreeze', membership.freeze.monthsToFreeze, ['0 months', '1 month', '2 months']],
  ['daysLeft', convertProspect.daysLeft, ['days left', 'day left', 'days left']],
])('%s uses the right form of the noun for each number', (_entry, build, expected) => {
  // The number is optional because `daysLeft` is expected to give only "days left". There are no
  // word boundaries, so an earlier "today" in a text would match as "day" and hide the phrase that
  // is meant.
  const phrase = /(\d+ )?(minute|hour|day|month|member)s?( left)?/;
  // Only the first match counts. A text with none of the nouns becomes an empty string, which is
  // what `duration` expects for 0.
  expect([0, 1, 2].map((count) => build(count).match(phrase)?.[0] ?? '')).toEqual(expected);
});

test('a part of a serving counts as one serving', () => {
  const { servingUnit } = mealPlannerStrings.recipe;
  // `map` also passes the index as a second argument, so giving `servingUnit` an optional second
  // parameter would change what is tested here.
  expect([0.5, 1, 1.5].map(servingUnit)).toEqual(['0.5 serving', '1 serving', '1.5 servings']);
});

test('texts with a yes/no parameter have two versions', () => {
  const { mfpSyncTxt } = strings.connectApps;
  expect(mfpSyncTxt(true)).toContain('of your food diary. ');
  expect(mfpSyncTxt(false)).toContain('of your caloric and macro nutrient totals. ');

  // Someone who can join gets the same invitation for a class and an appointment.
  expect(appt.paidErrorDescription(true, true)).toBe(appt.paidErrorDescription(false, true));
  expect(appt.paidErrorDescription(true, false)).toBe(
    'Sorry, this class is not available for your membership type. Please contact your club if you want to book this class.',
  );
  // The end anchor makes sure that the second mention of the noun is right too, not just the
  // first.
  expect(appt.paidErrorDescription(false, false)).toMatch(/this appointment is .* this appointment\.$/);
});

test('the message after adding participants by tag only mentions what has happened', () => {
  const { addedMessage, noAccessMessage, alreadyInChallengeMessage, overTheLimitCount, noAccessToUserGroupMessage } =
    groupChallenges.addParticipantsByTag.alert;
  // The counts of 0 stand for things that didn't happen and must add nothing, not even a line
  // break. The other two cover the plural with 3 and the singular with 1.
  const message =
    addedMessage(3) +
    noAccessMessage(0) +
    alreadyInChallengeMessage(1) +
    overTheLimitCount(0) +
    noAccessToUserGroupMessage(0);
  expect(message).toBe('3 clients added to the challenge.\n1 client already in the challenge.');
});

test('the message for a cancelled membership without a last day mentions no day', () => {
  const { cancelSuccessMessage, payLaterMessage } = membership.cancel;
  // The first call has to return an empty string; returning `undefined` would put that word in
  // front of the sentence. The amount is passed as formatted text without a currency sign, which
  // the message adds.
  expect(cancelSuccessMessage(undefined) + payLaterMessage('20.00')).toBe(
    'Please contact your club to pay the amount due of $20.00.',
  );
});
