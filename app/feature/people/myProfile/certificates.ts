const names = [
  'Personal trainer',
  'Group fitness instructor',
  'Strength and conditioning coach',
  'Corrective exercise specialist',
  'Nutrition coach',
  'Health coach',
  'Yoga teacher',
  'Pilates instructor',
  'Indoor cycling instructor',
  'Pre- and postnatal coach',
  'Senior fitness specialist',
  'Youth fitness specialist',
  'First aid',
  'CPR and AED',
];

/** The most common certificates. A profile stores the `name`. */
export const defaultCertificates = names.map((name) => ({ itemId: name, name, displayName: name }));
