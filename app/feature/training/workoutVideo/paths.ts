/**
 * Billing endpoints without a leading slash, which `BillingService` puts in front.
 */
export const billingPaths = { checkCredit: 'billing/checkCredit', useCredit: 'billing/useCredit' } as const;
