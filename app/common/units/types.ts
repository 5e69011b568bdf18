/** In which units a user reads and enters what is measured. Requests carry it in the header "Units". */
export type UnitsRecord = {
  unitWeight: 'kg' | 'lbs';
  unitDistance: 'km' | 'miles';
  unitBodystats: 'cm' | 'inches';
};
