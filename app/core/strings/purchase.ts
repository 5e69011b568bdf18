/**
 * Labels the kinds of purchase, in singular and plural, and the states one can be in.
 */
export const purchase = {
  core: 'Main product',
  addons: 'Add-ons',
  sessions: 'Session Packs',
  addon: 'Add-on',
  session: 'Session pack',
  status: {
    active: 'Active',
    canceled: 'Canceled',
    pending: 'Pending',
    expired: 'Expired',
    failed: 'Failed',
    upcoming: 'Upcoming',
    failing: 'Failing',
    paid: 'Paid',
  },
};
