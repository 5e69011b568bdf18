/**
 * The codes with which the server says why it refuses a request, if the HTTP status isn't enough. The sandbox (the test
 * server) uses the same codes.
 */
export const RefusalCode = {
  /** The user is already a member of the group. */
  alreadyMember: 1,
  /** The name is taken: of a phase in its program, of a workout in its phase or in its library. */
  nameTaken: 20,
  /** No meal plan fits these settings. */
  mealPlanInput: 30,
  /** The business has as many active clients of this kind as its contract allows. */
  maxCoachingClients: 40,
  maxBasicClients: 41,

  phaseStartsInPrevious: 1100,
  phaseEndsInNext: 1101,
  /** The name belongs to a video workout, which can't be replaced. */
  videoWorkoutNameTaken: 1221,

  /** A challenge needs at least one leader. */
  lastChallengeLeader: 1450,

  /** The day's meals come from a partner's diary. */
  nutritionSourceConflict: 1600,
  dayHasNoMeals: 1601,
  /** Meals of a partner's diary can't be copied. */
  notQMMeal: 1602,
  mealNameTaken: 1603,

  /** The appointment doesn't exist any more. */
  noAppointment: 999,
  /** The user may not see the record, such as the appointment of a class from which they were removed. */
  noPrivilege: 403,
  trainerOverlap: 2100,
  callNotStarted: 2101,
  callIsOver: 2102,
  clientOverlap: 2103,
  appointmentInProgress: 2104,
  noVideoCredit: 2105,
  noSessionCredit: 2106,
  classFull: 2107,
  outsideBookingWindow: 2108,
  alreadyBooked: 2109,
  /** The trainer's own calendar has an event at this time. */
  personalEventOverlap: 2110,

  habitAlreadyScheduled: 2200,

  // Codes of the club system
  clubClassPrimaryOnly: 7100,
  clubClassLastSpotTaken: 7101,
  clubClassFull: 7102,
  clubClassNoFunding: 7103,
  /** The club refuses the appointment for a reason of its own, which the response contains as text. */
  clubAppointmentError: 7110,
  clubVerificationDisabled: 7111,
  clubCheckInFinal: 7112,
  clubPayerFirstNameInvalid: 7200,
  clubPayerLastNameInvalid: 7201,
  clubPaymentMethodNotAllowed: 7202,

  // The next codes say why a membership can't be cancelled.
  cancelNotPrimary: 7308,
  cancelTypeNotCancellable: 7309,
  cancelPendingDraft: 7310,
  cancelCardChargeFailed: 7311,
  cancelFailed: 7312,
  cancelNotSynced: 7400,
  cancelNotManaged: 7401,
  cancelAgreementNotFound: 7402,
  cancelAlreadyPending: 7403,
  cancelOnlyOpenOrInstallment: 7404,
  cancelAgreementMissing: 7405,
  cancelNoCardOnFile: 7407,
  cancelOnlyPrimary: 7408,
  /** The membership is cancelled, but the confirmation e-mail couldn't be sent. */
  cancelEmailFailed: 7411,
  /** The membership is cancelled, but the member has no e-mail address for the confirmation. */
  cancelNoEmail: 7412,
  cancelNotAccepted: 7413,
  cancelStatusUnverified: 7414,
  cancelNotProcessed: 7415,
  cancelBalanceDue: 7416,
  cancelFutureMembership: 7417,
  cancelNoValidEmail: 7419,
  cancelSystemIssue: 7420,
  cancelNotSaved: 7421,
  cancelNotSent: 7422,
  cancelNotFinished: 7423,
} as const;
