/** The units in which a user sees and enters values. Requests send them in the header "Units". */
export type UnitsRecord = {
  unitWeight: 'kg' | 'lbs';
  unitDistance: 'km' | 'miles';
  unitBodystats: 'cm' | 'inches';
};
